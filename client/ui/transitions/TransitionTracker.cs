namespace Corvel.UI;

/// <summary>Remembers what screens want to do at one moment of a change, by the states between which it happens.</summary>
sealed class TransitionTracker(ILoggingService logger)
{
    readonly Dictionary<string, Dictionary<StateChangeType, List<TransitionProperty>>> _transitions = [];
    readonly HashSet<string> _ignored = [];

    /// <summary>An empty id stands for any state. Joins the lists that hold the same change already, wider ones included.</summary>
    public void AddOnTransitionAction(string fromStateId, string toStateId, StateChangeType onChangeType, TransitionProperty added)
    {
        var known = FindKeys(_transitions.ContainsKey, fromStateId, toStateId);
        if (known is [])
        {
            var key = RegistrationKey(fromStateId, toStateId);
            _transitions.Add(key, []);
            known = [key];
        }
        foreach (var key in known)
        {
            if (!_transitions[key].TryGetValue(onChangeType, out var list))
                _transitions[key].Add(onChangeType, list = []);
            if (list.Exists(property => property.TransitionEvent == added.TransitionEvent))
                logger.Trace(() => $"-Transition duplicity event is not registered - {added.TransitionEvent.Method.Name}");
            else list.Add(added);
        }
    }

    /// <summary>Lets the next change between these states pass without a call.</summary>
    public void AddTransitionIgnoreAction(string fromStateId, string toStateId) => _ignored.Add(RegistrationKey(fromStateId, toStateId));

    public void RemoveTransitionActionByScreen(Component screen, string fromStateId, string toStateId) =>
        Remove(fromStateId, toStateId, property => property.Screen == screen);

    /// <summary>Calls everybody in the frames to come, never now.</summary>
    public void StateMachineTransition(StateChangeType changeType, string fromStateId, string? toStateId)
    {
        if (FindKeys(_ignored.Contains, fromStateId, toStateId) is not [] and var ignored)
        {
            _ignored.ExceptWith(ignored);
            return;
        }
        foreach (var key in FindKeys(_transitions.ContainsKey, fromStateId, toStateId))
            foreach (var property in _transitions[key].GetValueOrDefault(changeType, []))
                CallLaterAsync(property, fromStateId, toStateId).Forget();
    }

    public void Clear()
    {
        _transitions.Clear();
        _ignored.Clear();
    }

    async Task CallLaterAsync(TransitionProperty property, string fromStateId, string? toStateId)
    {
        for (var frame = 0; frame <= property.FramesDelay; frame++) await Loop.NextFrame();
        property.TransitionEvent();
        if (property.IsAutoDestroy)
            Remove(fromStateId, toStateId, other => other.TransitionEvent == property.TransitionEvent);
    }

    void Remove(string fromStateId, string? toStateId, Predicate<TransitionProperty> isMeant)
    {
        foreach (var key in FindKeys(_transitions.ContainsKey, fromStateId, toStateId))
            foreach (var list in _transitions[key].Values)
                list.RemoveAll(isMeant);
    }

    static string RegistrationKey(string fromStateId, string toStateId) =>
        (fromStateId.Length > 0 ? "from" + fromStateId : "") + (toStateId.Length > 0 ? "to" + toStateId : "");

    /// <summary>The change itself, any change to the one state, any change from the other.</summary>
    static List<string> FindKeys(Predicate<string> isKnown, string fromStateId, string? toStateId)
    {
        List<string> keys = [$"from{fromStateId}to{toStateId}", "to" + toStateId, "from" + fromStateId];
        return keys.FindAll(isKnown);
    }
}
