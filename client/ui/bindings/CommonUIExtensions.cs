namespace Corvel.UI;

/// <summary>What several screens do with effects, pictures and times.</summary>
public static class CommonUIExtensions
{
    public static string GetTitle(this TemporaryEffectId effect, ILocalizationProvider localizationProvider)
    {
        ArgumentNullException.ThrowIfNull(localizationProvider);
        return localizationProvider.Get($"Battle.TemporaryEffect.Title.{effect}");
    }

    public static string GetDescription(this TemporaryEffectId effect, ILocalizationProvider localizationProvider)
    {
        ArgumentNullException.ThrowIfNull(localizationProvider);
        return localizationProvider.Get($"Battle.TemporaryEffect.Description.{effect}");
    }

    public static Task LoadIcon(this IAddressableResourceService addressableResourceService, Image image, TemporaryEffectId effect) =>
        addressableResourceService.LoadSprite(image, $"UI_Battle/IconBuff_{effect}");

    /// <summary>Gives the present picture back and shows another one.</summary>
    public static async Task LoadSprite(this IAddressableResourceService addressableResourceService, Image image, string spritePath)
    {
        ArgumentNullException.ThrowIfNull(spritePath);
        addressableResourceService.ReleaseSprite(image);
        image.Sprite = (await addressableResourceService.LoadResource<Sprite>(spritePath, image, CancellationToken.None)).Asset;
    }

    public static void ReleaseSprite(this IAddressableResourceService addressableResourceService, Image image)
    {
        ArgumentNullException.ThrowIfNull(addressableResourceService);
        ArgumentNullException.ThrowIfNull(image);
        if (image.Sprite is null) return;
        addressableResourceService.ReleaseResource(image.Sprite, image);
        image.Sprite = null;
    }

    /// <summary>Empties the image and keeps its picture loaded.</summary>
    public static void RemoveSprite(this Image image)
    {
        ArgumentNullException.ThrowIfNull(image);
        image.Sprite = null;
    }

    /// <param name="from">Unix milliseconds.</param>
    public static TimerFormatter GetTimerFormatter(long from, long to, ILocalizationProvider localizationProvider) =>
        new(TimeSpan.FromMilliseconds(to - from), localizationProvider);

    public static string GetFormattedTimerText(long from, long to, ILocalizationProvider localizationProvider) =>
        GetTimerFormatter(from, to, localizationProvider).ToString();
}
