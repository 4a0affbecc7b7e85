namespace Corvel.Assets;

/// <summary>Whether this build of the game uses art that a game service publishes, and from which of its own builds.</summary>
public sealed class AddressablesRuntimeInformation(IRuntimeConfigurationProvider settings)
{
    /// <summary>None: only what the game service names is used.</summary>
    public string? BuildCommitId => settings.GetRuntimeVariable<string>("UpdateAddressables.AddressablesBuildCommitId", out var id) ? id : null;

    public bool UseRemoteAddressables => settings.GetRuntimeVariable("UpdateAddressables.UseRemoteAddressables", out bool isUsed) ? isUsed : !string.IsNullOrEmpty(BuildCommitId);
}
