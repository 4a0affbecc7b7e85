namespace Orlend.Sdk.ModelFramework;

using Brox.Sdk;
using Corvel.Model;

/// <summary>
/// Turns every executed command into one analytics event: the command's own fields and, for every model object that takes
/// part, what changed since the last event.
/// </summary>
public sealed class ModelAnalyticsManager : IAnalyticsManager
{
    const string c_ModelEvent = "model_event";
    const string c_CommandParameters = "command_parameters";

    readonly List<Registration> registrations = [];
    readonly OrderedSet<IEmitsRecords> views = [];
    readonly Recordable commandRecord = new();
    readonly Recordable commandParameters = new();
    Type? commandType;
    bool processAnalyzables = true;
    bool processCommandParameters;
    string? scopeId;
    string? scopeName;

    /// <summary>Gives the command's time and the service that takes the events.</summary>
    public ModelCommandContext? Context { get; set; }

    public bool TrackAnalytics { get; set; } = true;

    public bool Enabled { get; set; } = true;

    public IRecordable Analytics => commandRecord;

    /// <summary>Opens the record of a command that is about to run.</summary>
    public void RecordCommandInfo(IModelCommand command)
    {
        if (!Enabled)
            return;
        commandRecord.ParentName = command.GetType().Name;
        TrackAnalytics = true;
        processAnalyzables = command is not IOmitModelAnalyticsCommand;
        processCommandParameters = command is IAnalyzeableCommand;
        SetCommandType(command.GetType());
        if (command is not IAnalyticsScope scope)
            return;
        scopeId = scope.ScopeId;
        scopeName = scope.ScopeName;
        if (string.IsNullOrEmpty(scopeId) != string.IsNullOrEmpty(scopeName))
            throw new InvalidOperationException(
                "ScopeName and ScopeId returned by IAnalyticsScope must either be both set or both null or empty");
    }

    public void RecordCommandParameters(IModelCommand command)
    {
        if (!processCommandParameters || !processAnalyzables)
            return;
        if (command is not IAnalyzeableCommand analyzeable)
            throw new InvalidOperationException(
                "Cannot retrieve command parameters from commands not marked as IAnalyzeableCommand");
        analyzeable.RecordProperties(commandParameters);
    }

    public void RegisterAnalyzable(IAnalyzable? analyzable, IRecordable? properties)
    {
        if (!Enabled)
            return;
        if (!processAnalyzables)
            throw new InvalidOperationException(
                "Registering analyzables is not allowed from commands marked with IOmitModelAnalyticsCommand");
        if (analyzable is not null)
            registrations.Add(new Registration(analyzable, (Recordable?)properties));
    }

    public void RemoveRegisteredAnalyzable(IAnalyzable analyzable)
    {
        var index = registrations.FindIndex(registration => registration.Analyzable.Equals(analyzable));
        if (index >= 0)
            registrations.RemoveAt(index);
    }

    public void RecordCommandFailure(string message)
    {
        if (Enabled)
            commandRecord.RecordField(FieldNames.CommandFailedMessage, message);
    }

    /// <summary>
    /// Sends the event of the command that ended. When the command asked for none, what was recorded waits for the next one.
    /// </summary>
    public void SendEvents()
    {
        if (!Enabled)
            return;
        if (!TrackAnalytics)
        {
            processAnalyzables = true;
            return;
        }
        var context = Context ?? throw new InvalidOperationException("The analytics recorder has no command context yet.");
        var analyticsEvent = new AnalyticsEvent
        {
            EventType = c_ModelEvent,
            Properties = GetCommandRecordable()!.PopRecords(),
            Treemap = processAnalyzables ? GetModelAnalytics() : null,
        };
        processAnalyzables = true;
        context.BroxContext.AnalyticService.SendEvent(analyticsEvent);
        CleanExpiredItems();
    }

    /// <summary>The command's record, completed with its type, time and scope; none while the recorder is off.</summary>
    public Recordable? GetCommandRecordable()
    {
        if (!Enabled)
            return null;
        commandRecord.RecordField("command_type", commandRecord.ParentName);
        commandRecord.RecordField("command_time", Context?.Time ?? 0);
        if (!string.IsNullOrEmpty(scopeId))
        {
            commandRecord.RecordField("ScopeId", scopeId);
            commandRecord.RecordField("ScopeName", scopeName);
            scopeId = scopeName = null;
        }
        return commandRecord;
    }

    public void SetCommandType(Type type)
    {
        commandType = type;
        foreach (var view in views)
            view.SetCommandType(type);
    }

    /// <summary>Collects what changed in the watched models, by the name of their type.</summary>
    public Dictionary<string, List<Dictionary<string, string>>> GetModelAnalytics()
    {
        TrackRegisteredViews();
        var records = new Dictionary<string, List<Dictionary<string, string>>>();
        foreach (var view in views.ToList())
        {
            try
            {
                var recordable = view.GetRecordable();
                if (!recordable.HasRecords)
                    continue;
                var name = recordable.ParentName ?? "";
                if (!records.TryGetValue(name, out var list))
                    records[name] = list = [];
                list.Add(recordable.PopRecords());
            }
            catch (Exception failure)
            {
                // One broken view must not cost the event of the whole command.
                Context?.BroxContext.LoggingService.Warn(() =>
                    $"Error in collecting model snapshots of command {commandRecord.ParentName}, " +
                    $"message: {failure.Message}, stack: {failure.StackTrace}");
                views.Remove(view);
            }
        }
        if (processCommandParameters && commandParameters.HasRecords)
            records[c_CommandParameters] = [commandParameters.PopRecords()];
        return records;
    }

    public void CleanExpiredItems()
    {
        foreach (var view in views.Where(view => view.Expired).ToList())
            views.Remove(view);
    }

    void TrackRegisteredViews()
    {
        foreach (var (analyzable, properties) in registrations)
        {
            var view = analyzable.GetAnalyticsView();
            if (commandType is not null)
                view.SetCommandType(commandType);
            var tracked = properties is { HasRecords: true } ? views.FirstOrDefault(other => other.Equals(view)) : null;
            (tracked ?? view).RecordProperties(properties);
            if (tracked is null)
                views.Add(view);
        }
        registrations.Clear();
    }

    public static class FieldNames
    {
        public const string CommandFailedMessage = "command_failed_message";
    }

    readonly record struct Registration(IAnalyzable Analyzable, Recordable? Properties);
}
