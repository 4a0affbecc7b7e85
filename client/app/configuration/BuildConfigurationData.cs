namespace Orlend.RuntimeInformation;

/// <summary>What a build of the game was made for. One profile for each branch; the build uses one of them.</summary>
public sealed class BuildConfigurationData : DataAsset
{
    public const string DefaultBranchName = "master";

    public List<BuildConfiguration> BuildConfigurations { get; set; } = [];

    public string ActiveBranch { get; set; } = DefaultBranchName;

    public string BuildId { get; set; } = "";

    public string VersionNumber { get; set; } = "";
}
