namespace Corvel.Service;

/// <summary>What goes wrong in the service's copies of the game is told; everything else would only fill the memory.</summary>
sealed class ServiceLog(GameService service) : ILoggingService
{
    public void Trace(LogEntryDelegate entry)
    {
    }

    public void Debug(LogEntryDelegate entry)
    {
    }

    public void Info(LogEntryDelegate entry)
    {
    }

    public void Warn(LogEntryDelegate entry)
    {
    }

    public void Error(LogEntryDelegate entry) => service.Tell($"Error: {entry()}");

    public void Fatal(LogEntryDelegate entry) => Error(entry);
}
