namespace Corvel.UI;

using System.Globalization;

/// <summary>The day of a letter or of news, as it was where the player is.</summary>
static class PostDate
{
    public static string Format(long unixMilliseconds)
    {
        var day = DateTimeOffset.FromUnixTimeMilliseconds(unixMilliseconds).ToLocalTime();
        return string.Create(CultureInfo.InvariantCulture, $"{day.Day}/{day.Month}/{day.Year}");
    }
}
