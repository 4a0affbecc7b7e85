namespace Corvel.Content;

/// <summary>An image that the game fetches when it shows it.</summary>
[ContentType("DownloadableImage", "Assets", "{ContentType}", true)]
public sealed class DownloadableImage
{
    public string Key { get; set; } = null!;

    public string Image { get; set; } = null!;
}
