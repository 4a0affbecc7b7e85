namespace Orlend.Sdk.Extensions;

/// <summary>Converts between calendar times and the Unix times that models store.</summary>
public static class DateTimeExtensions
{
    public static readonly DateTime UnixEpoch = DateTime.UnixEpoch;

    public static long ToUnixTimeMilliseconds(this DateTime dateTime) =>
        (dateTime.ToUniversalTime() - UnixEpoch).Ticks / TimeSpan.TicksPerMillisecond;

    public static long ToUnixTimeSeconds(this DateTime dateTime) =>
        (dateTime.ToUniversalTime() - UnixEpoch).Ticks / TimeSpan.TicksPerSecond;

    public static DateTime FromUnixTimeMilliseconds(this long unixTimeMilliseconds) =>
        UnixEpoch.AddMilliseconds(unixTimeMilliseconds);
}
