/*
 * Gathers the data of one command in steps and sends it at the end. RecordCommandInfo comes first,
 * as it sets the flags that registration and RecordCommandParameters check. Objects registered
 * while the command runs wait in _registrations. SendEvents pops the command record, turns the
 * waiting objects into views, asks the views for their records and passes the event on. Views
 * outlive the event and leave when they expire or throw.
 */
namespace Orlend.Sdk.ModelFramework;

/// <summary>
/// Turns every executed command into one analytics event: the command's own fields and, for every model object that takes
/// part, what changed since the last event.
/// </summary>
public sealed class ModelAnalyticsManager : IAnalyticsManager
{
    const string ModelEvent = "model_event";
    const string CommandParameters = "command_parameters";

    readonly List<Registration> _registrations = [];
    /// <summary>
    /// Kept from event to event, because a view holds the state with which the next record is
    /// compared. Equal views take one place.
    /// </summary>
    readonly OrderedSet<IEmitsRecords> _views = [];
    readonly Recordable _commandRecord = new();
    readonly Recordable _commandParameters = new();
    Type? _commandType;
    bool _processAnalyzables = true;
    bool _processCommandParameters;
    string? _scopeId;
    string? _scopeName;

    /// <summary>Gives the command's time and the service that takes the events.</summary>
    public ModelCommandContext? Context { get; set; }

    public bool TrackAnalytics { get; set; } = true;

    public bool Enabled { get; set; } = true;

    public IRecordable Analytics => _commandRecord;

    /// <summary>Opens the record of a command that is about to run.</summary>
    public void RecordCommandInfo(IModelCommand command)
    {
        if (!Enabled) return;
        _commandRecord.ParentName = command.GetType().Name;
        TrackAnalytics = true;
        _processAnalyzables = command is not IOmitModelAnalyticsCommand;
        _processCommandParameters = command is IAnalyzeableCommand;
        SetCommandType(command.GetType());
        if (command is not IAnalyticsScope scope) return;
        _scopeId = scope.ScopeId;
        _scopeName = scope.ScopeName;
        if (string.IsNullOrEmpty(_scopeId) != string.IsNullOrEmpty(_scopeName))
            throw new InvalidOperationException(
                "ScopeName and ScopeId returned by IAnalyticsScope must either be both set or both null or empty");
    }

    public void RecordCommandParameters(IModelCommand command)
    {
        // The parameters travel in the model part of the event, which a command marked with
        // IOmitModelAnalyticsCommand does not have, so they are not gathered for it.
        if (!_processCommandParameters || !_processAnalyzables) return;
        if (command is not IAnalyzeableCommand analyzeable)
            throw new InvalidOperationException(
                "Cannot retrieve command parameters from commands not marked as IAnalyzeableCommand");
        analyzeable.RecordProperties(_commandParameters);
    }

    public void RegisterAnalyzable(IAnalyzable? analyzable, IRecordable? properties)
    {
        if (!Enabled) return;
        if (!_processAnalyzables)
            throw new InvalidOperationException(
                "Registering analyzables is not allowed from commands marked with IOmitModelAnalyticsCommand");
        // The cast accepts null or a Recordable; another implementation of IRecordable throws
        // here. The view is not asked for until an event is sent.
        if (analyzable is not null) _registrations.Add(new Registration(analyzable, (Recordable?)properties));
    }

    public void RemoveRegisteredAnalyzable(IAnalyzable analyzable)
    {
        // Reaches objects that still wait, not those that have already become views. One call
        // removes one entry, so an object registered twice stays registered once.
        var index = _registrations.FindIndex(registration => registration.Analyzable.Equals(analyzable));
        if (index >= 0) _registrations.RemoveAt(index);
    }

    public void RecordCommandFailure(string message)
    {
        if (Enabled) _commandRecord.RecordField(FieldNames.CommandFailedMessage, message);
    }

    /// <summary>
    /// Sends the event of the command that ended. When the command asked for none, what was recorded waits for the next one.
    /// </summary>
    public void SendEvents()
    {
        if (!Enabled) return;
        if (!TrackAnalytics)
        {
            // Lifts the ban on registering that an omitting command set, even though no event goes
            // out.
            _processAnalyzables = true;
            return;
        }
        // Throws before anything is popped, so the recorded fields are still there afterwards.
        var context = Context ?? throw new InvalidOperationException("The analytics recorder has no command context yet.");
        var analyticsEvent = new AnalyticsEvent
        {
            EventType = ModelEvent,
            Properties = GetCommandRecordable()!.PopRecords(),
            Treemap = _processAnalyzables ? GetModelAnalytics() : null,
        };
        // Must follow the building of the event, which reads this flag to choose between model
        // records and null.
        _processAnalyzables = true;
        context.BroxContext.AnalyticService.SendEvent(analyticsEvent);
        // Comes after the event so that an expired view can still report its last changes.
        CleanExpiredItems();
    }

    /// <summary>The command's record, completed with its type, time and scope; none while the recorder is off.</summary>
    public Recordable? GetCommandRecordable()
    {
        if (!Enabled) return null;
        _commandRecord.RecordField("command_type", _commandRecord.ParentName);
        _commandRecord.RecordField("command_time", Context?.Time ?? 0);
        if (!string.IsNullOrEmpty(_scopeId))
        {
            _commandRecord.RecordField("ScopeId", _scopeId);
            _commandRecord.RecordField("ScopeName", _scopeName);
            // A scope belongs to one event; without this, the next command without a scope would
            // report it again.
            _scopeId = _scopeName = null;
        }
        return _commandRecord;
    }

    public void SetCommandType(Type type)
    {
        _commandType = type;
        // Views from earlier commands may report in this command's event as well, so they need its
        // type too. Views added later get it in Track.
        foreach (var view in _views)
            view.SetCommandType(type);
    }

    /// <summary>Collects what changed in the watched models, by the name of their type.</summary>
    public Dictionary<string, List<Dictionary<string, string>>> GetModelAnalytics()
    {
        TrackRegisteredViews();
        var records = new Dictionary<string, List<Dictionary<string, string>>>();
        // Loops over a copy, because the catch block removes views from the set.
        foreach (var view in _views.ToList())
        {
            try
            {
                var recordable = view.GetRecordable();
                if (!recordable.HasRecords) continue;
                var name = recordable.ParentName ?? "";
                // Views with the same name share a list: two views filed under "Hero" give one key
                // with two records.
                if (!records.TryGetValue(name, out var list)) records[name] = list = [];
                list.Add(recordable.PopRecords());
            }
            catch (Exception failure)
            {
                // One broken view must not cost the event of the whole command.
                Warn(failure);
                _views.Remove(view);
            }
        }
        if (_processCommandParameters && _commandParameters.HasRecords)
            records[CommandParameters] = [_commandParameters.PopRecords()];
        return records;
    }

    public void CleanExpiredItems()
    {
        foreach (var view in _views.Where(view => view.Expired).ToList())
            _views.Remove(view);
    }

    void TrackRegisteredViews()
    {
        foreach (var (analyzable, properties) in _registrations)
        {
            try
            {
                Track(analyzable.GetAnalyticsView(), properties);
            }
            catch (Exception failure)
            {
                // It would fail with every later command, too.
                Warn(failure);
            }
        }
        _registrations.Clear();
    }

    void Track(IEmitsRecords view, Recordable? properties)
    {
        if (_commandType is not null) view.SetCommandType(_commandType);
        // With properties, the equal view already in the set has to be found, since they must be
        // recorded on the one that reports. On a new equal view they would be lost, because the
        // set would not take it.
        var tracked = properties is { HasRecords: true } ? _views.FirstOrDefault(other => other.Equals(view)) : null;
        (tracked ?? view).RecordProperties(properties);
        // Without properties no search is needed: the set ignores an equal view, and the older one
        // keeps its copy for comparison.
        if (tracked is null) _views.Add(view);
    }

    void Warn(Exception failure) => Context?.BroxContext.LoggingService.Warn(() =>
        $"Error in collecting model snapshots of command {_commandRecord.ParentName}, message: {failure.Message}, stack: {failure.StackTrace}");

    public static class FieldNames
    {
        public const string CommandFailedMessage = "command_failed_message";
    }

    readonly record struct Registration(IAnalyzable Analyzable, Recordable? Properties);
}
