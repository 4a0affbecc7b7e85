/*
 * Turns the downloader's running byte count into a fraction and a text for whoever waits for art.
 * Both are worked out anew on each read and measure against Size, which has to be set first.
 */
namespace Corvel.Assets;

/// <summary>How much art is still on its way.</summary>
public sealed class BundleLoadingViewModel(IReadOnlyList<AddressableBundleLoadDefinition> definitions, BundleDownloader downloader, ILocalizationProvider texts) : IViewModel
{
    const double Megabyte = 1 << 20;

    public IReadOnlyList<AddressableBundleLoadDefinition> Definitions => definitions;

    /// <summary>In bytes, from the beginning.</summary>
    public long Size { get; set; }

    /// <summary>
    /// Without a Size the fraction is 0 instead of a division by zero; more bytes than Size still
    /// give 1.
    /// </summary>
    [BindingUpdateInterval(.1f)]
    public float Progress => Size == 0 ? 0 : Math.Clamp((float)downloader.DownloadedBytes / Size, 0, 1);

    [BindingUpdateInterval(.1f)]
    public string ProgressText => texts.Get("AssetLoad.Progress", (int)(downloader.DownloadedBytes / Megabyte), ToMegabytes(Size));

    /// <summary>
    /// Rounds up, so a single byte counts as 1.
    /// </summary>
    public static int ToMegabytes(long bytes) => (int)Math.Ceiling(bytes / Megabyte);
}

/// <param name="DownloadSize">In megabytes.</param>
public sealed record ConfirmDownloadViewModel(int DownloadSize) : IViewModel;
