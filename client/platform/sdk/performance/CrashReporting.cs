/*
 * Takes breadcrumbs, handled exceptions and key-value attributes through one contract, with an
 * implementation whose empty bodies drop all three, so a caller can report without a platform
 * behind it.
 */
namespace Lumora.Games.Performance.CrashReporting;

/// <summary>Tells the platform what went wrong, and what led there.</summary>
public interface ICrashReportingApi
{
    void LeaveBreadcrumb(string text);

    void LogHandledException(Exception exception);

    void AddAttribute(string key, string value);
}

public sealed class NoOpCrashReportingApi : ICrashReportingApi
{
    public void LeaveBreadcrumb(string text)
    {
    }

    public void LogHandledException(Exception exception)
    {
    }

    public void AddAttribute(string key, string value)
    {
    }
}
