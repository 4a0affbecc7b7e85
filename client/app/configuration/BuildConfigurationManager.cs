namespace Orlend.RuntimeInformation;

/// <summary>Reads the build configuration once, when somebody first asks.</summary>
public sealed class BuildConfigurationManager
{
    const string ResourceName = "BuildConfigurationData";

    static readonly PerWorld<BuildConfigurationManager> Instances = new();

    BuildConfigurationData? _data;

    public static BuildConfigurationManager Instance => Instances.Current;

    public string BuildId => Data.BuildId;

    public string VersionNumber => Data.VersionNumber;

    /// <exception cref="InvalidOperationException">The build has no profile for its branch.</exception>
    public BuildConfiguration ActiveConfiguration => Data.BuildConfigurations.Find(profile => profile.Branch == Data.ActiveBranch)
        ?? throw new InvalidOperationException($"No build configuration is called \"{Data.ActiveBranch}\".");

    BuildConfigurationData Data => _data ??= Load();

    static BuildConfigurationData Load()
    {
        var data = Resources.Load<BuildConfigurationData>(ResourceName) ?? throw new InvalidOperationException("No build configuration");
        Log.Debug($"{data.BuildConfigurations.Count} build configurations loaded: {string.Join(", ", data.BuildConfigurations.Select(profile => profile.Branch))}");
        return data;
    }
}
