namespace Corvel.UI;

using System.Globalization;

/// <summary>The day of a letter or of news, as it was where the player is.</summary>
static class PostDate
{
    public static string Format(ILocalizationProvider texts, long unixMilliseconds)
    {
        var day = DateTimeOffset.FromUnixTimeMilliseconds(unixMilliseconds).ToLocalTime();
        return texts.Get("Generic.Day", day.Day, texts.Get("Generic.Months").Split(' ')[day.Month - 1], day.Year.ToString(CultureInfo.InvariantCulture));
    }
}
