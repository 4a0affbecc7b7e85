namespace Corvel.Engine;

/// <summary>Shows the clip of the state that its controller is in, and changes the state as its parameters say.</summary>
public sealed class Animator : Component
{
    readonly ClipPlayback playback;
    readonly Dictionary<int, float> values = [];
    AnimatorController? controller;
    AnimatorState? state;
    bool startsAnew;

    public Animator() => playback = new(this);

    /// <summary>Another controller begins in its first state, with its own parameters.</summary>
    public AnimatorController? Controller
    {
        get => controller;
        set
        {
            if (controller == value) return;
            controller = value;
            Rebind();
        }
    }

    public float Speed { get; set; } = 1;

    /// <summary>Goes on while the game is paused.</summary>
    public bool IsUnscaled { get; set; }

    public IReadOnlyList<AnimatorParameter> Parameters => controller?.Parameters ?? [];
    public string StateName => state?.Name ?? "";

    /// <summary>How long the clip of the present state takes, in seconds. A changed parameter leads on in the next frame.</summary>
    public float StateLength => state is { Speed: > 0 } && playback.Clip is { } clip ? clip.Length / state.Speed : 0;

    /// <summary>The clip of the present state has been shown to its end at least once.</summary>
    public bool HasShownAll => playback.HasShownAll;

    /// <summary>The number by which a parameter or a state can be named, too.</summary>
    public static int HashOf(string name)
    {
        var hash = 2166136261;
        foreach (var letter in name) hash = unchecked((hash ^ letter) * 16777619);
        return unchecked((int)hash);
    }

    public bool HasParameter(string name) => HasParameter(HashOf(name));
    public bool HasParameter(int hash) => values.ContainsKey(hash);

    public void SetTrigger(string name) => Set(HashOf(name), 1, name);
    public void SetTrigger(int hash) => Set(hash, 1);
    public void SetBool(string name, bool value) => Set(HashOf(name), value ? 1 : 0, name);
    public void SetBool(int hash, bool value) => Set(hash, value ? 1 : 0);
    public void SetInt(string name, int value) => Set(HashOf(name), value, name);
    public void SetInt(int hash, int value) => Set(hash, value);
    public void SetFloat(string name, float value) => Set(HashOf(name), value, name);
    public void SetFloat(int hash, float value) => Set(hash, value);

    public bool GetBool(string name) => GetFloat(name) != 0;
    public int GetInt(string name) => (int)GetFloat(name);
    public float GetFloat(string name) => values.GetValueOrDefault(HashOf(name));

    /// <summary>Goes to a state at once, wherever the transitions lead.</summary>
    /// <param name="part">Where to begin in its clip, from 0 to 1.</param>
    public void Play(string stateName, float part = 0)
    {
        if (FindState(stateName) is { } next) Enter(next, part);
        else Log.Warning($"The animator of \"{Owner.Path}\" has no state \"{stateName}\"");
    }

    /// <summary>Begins anew: first state, parameters as the controller has them.</summary>
    public void Rebind()
    {
        values.Clear();
        foreach (var parameter in Parameters) values[HashOf(parameter.Name)] = parameter.Value;
        state = null;
        if (controller is { States: [var first, ..] }) Enter(first, 0);
        else playback.Start(null);
    }

    /// <summary>Puts everything where the clip has it now: else what was just made is drawn once as its template has it.</summary>
    public void ShowNow() => playback.Show();

    protected override void OnEnabled()
    {
        if (startsAnew) Rebind();
        startsAnew = false;
    }

    /// <summary>An object that was hidden begins anew when it is shown; an animator that was only switched off goes on.</summary>
    protected override void OnDisabled() => startsAnew = !Owner.ActiveInTree;

    protected override void OnAnimate()
    {
        if (state is null || View.IsWaitingAround(Owner)) return;
        TakeTransition();
        playback.Advance((IsUnscaled ? Time.UnscaledDelta : Time.Delta) * Speed * state.Speed);
    }

    void Enter(AnimatorState next, float part)
    {
        state = next;
        var clip = controller!.ClipOf(next);
        playback.Start(clip, part * (clip?.Length ?? 0));
    }

    void TakeTransition()
    {
        var way = FindOpen(controller!.FromAny) ?? FindOpen(state!.Transitions);
        if (way is null) return;
        foreach (var condition in way.Conditions)
            if (IsTrigger(condition.Parameter)) values[HashOf(condition.Parameter)] = 0;
        Enter(FindState(way.To)!, 0);
    }

    AnimatorState? FindState(string name) => controller?.States.Find(other => other.Name == name);

    AnimatorTransition? FindOpen(List<AnimatorTransition> ways)
    {
        foreach (var way in ways)
            if (IsOpen(way)) return way;
        return null;
    }

    bool IsOpen(AnimatorTransition way)
    {
        if (way.AfterClip && !playback.HasShownAll) return false;
        // Without any condition it would leave in the same moment, again and again.
        if (way.Conditions.Count == 0) return way.AfterClip;
        foreach (var condition in way.Conditions)
            if (!condition.Holds(values[HashOf(condition.Parameter)])) return false;
        return true;
    }

    bool IsTrigger(string name)
    {
        foreach (var parameter in controller!.Parameters)
            if (parameter.Name == name) return parameter.Kind == AnimatorParameterKind.Trigger;
        return false;
    }

    void Set(int hash, float value, string? name = null)
    {
        if (values.ContainsKey(hash)) values[hash] = value;
        else Log.Warning($"The animator of \"{Owner.Path}\" has no parameter {name ?? hash.ToString()}");
    }
}
