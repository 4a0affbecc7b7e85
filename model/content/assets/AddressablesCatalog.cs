namespace Orlend.Sdk.Addressables.Content;

/// <summary>One build of the asset bundles whose files are in use.</summary>
public sealed class AddressablesCatalog
{
    public AddressablesCatalog()
    {
    }

    public AddressablesCatalog(string buildCommitId) => BuildCommitId = buildCommitId;

    [Required]
    public string BuildCommitId { get; set; } = "";
}
