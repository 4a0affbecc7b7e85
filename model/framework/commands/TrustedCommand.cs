namespace Orlend.Sdk.ModelFramework;

/// <summary>A command that only the game service may issue; it reaches the player through the inbox.</summary>
public abstract class TrustedCommand : ModelCommand;

/// <summary>A trusted command that changes models which are loaded only on demand.</summary>
public interface ITrustedCommandWithDependencies
{
    /// <summary>The dynamic models that must be loaded before the command runs.</summary>
    IEnumerable<ModelRef> GetDynamicDependencies(IPrimaryModel primaryModel);
}
