namespace Orlend.Sdk.Addressables.Content;

/// <summary>Where a file of an asset build lies: the address by which assets know it, and its path on the content network.</summary>
public sealed class AddressablesItemV2
{
    [Required]
    public string LoadPath { get; set; } = "";

    [Required]
    [BinaryField]
    public string File { get; set; } = "";

    [Required]
    public string BuildCommitId { get; set; } = "";
}
