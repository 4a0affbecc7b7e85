namespace Corvel.DevTools;

using Newtonsoft.Json;

/// <summary>Writes what the tester does, and what goes wrong meanwhile, as one JSON object for each event.</summary>
public sealed class MonkeyTesterLogger : IDisposable
{
    const string LogPrefix = "Monkey Log";
    const int SplitLogsAtLength = 400;

    readonly ILoggingService _loggingService;
    readonly LogSplitter _splitter = new(LogPrefix, SplitLogsAtLength);
    readonly SynchronizationContext _mainThread = Loop.Context;

    public MonkeyTesterLogger(ILoggingService loggingService)
    {
        _loggingService = loggingService;
        Log.Written += WriteError;
    }

    public void Dispose() => Log.Written -= WriteError;

    /// <param name="payload">A text, or a small record.</param>
    public void Event(string eventName, object payload) => Write("EventLog", eventName, JsonConvert.SerializeObject(payload), "");

    public void UserAction(UserActionInfo action) =>
        Write("UserActionLog", action.Command.GetType().Name, Describe(action.Command), action.Context.GetFullPathInHierarchy());

    static string Describe(IClientCommand command)
    {
        try
        {
            return CommandText.Write(command, withTypes: true);
        }
        catch (JsonException exception)
        {
            Log.Error($"Failed serializing command {command}", exception);
            return JsonConvert.ToString(command.ToString());
        }
    }

    /// <summary>Errors come from any thread; lines are written on the game's own.</summary>
    void WriteError(LogLine line)
    {
        if (line.Level < Engine.LogLevel.Error) return;
        _mainThread.Post(_ => Write("ErrorLog", line.Trace.Length == 0 ? "Error" : "Exception", JsonConvert.ToString(line.Text), line.Trace), null);
    }

    void Write(string logKind, string eventName, string payload, string context)
    {
        var entry = $$"""{"logKind":"{{logKind}}","timestampUtc":{{DateTimeOffset.UtcNow.ToUnixTimeMilliseconds()}},"eventName":{{JsonConvert.ToString(eventName)}},"payload":{{payload}},"context":{{JsonConvert.ToString(context)}}}""";
        foreach (var piece in _splitter.SplitMessage(entry)) _loggingService.Info(() => piece);
    }
}
