namespace Corvel.Engine;

/// <summary>
/// A piece of behaviour on a <see cref="SceneObject"/>. Callbacks arrive on the main thread, in the order in which
/// they are declared here; an error in one is logged and stops neither the frame nor the other components.
/// </summary>
public abstract class Component
{
    bool enabled = true;

    /// <summary>The object that carries this component.</summary>
    public SceneObject Owner { get; internal set; } = null!;

    /// <summary>False from the moment the component or its object is given to Destroy.</summary>
    public bool IsAlive { get; internal set; } = true;

    /// <summary>The component's own switch. It works only while its object is active, too.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            Lifecycle.Settle(this);
        }
    }

    public bool IsActiveAndEnabled => Enabled && IsAlive && Owner.ActiveInTree;

    public T? Get<T>() where T : class => Owner.Get<T>();

    /// <summary>Takes the component off its object at the end of the frame.</summary>
    public void Destroy() => Lifecycle.DestroyLater(this);

    /// <summary>Once, when the object is active for the first time; disabled components too, parents first.</summary>
    protected virtual void OnWake() { }

    /// <summary>Each time the component starts to work.</summary>
    protected virtual void OnEnabled() { }

    /// <summary>Once, before the component's first update.</summary>
    protected virtual void OnStart() { }

    /// <summary>Each fixed step of <see cref="Time.FixedDelta"/> seconds.</summary>
    protected virtual void OnFixedUpdate() { }

    /// <summary>Each frame.</summary>
    protected virtual void OnUpdate() { }

    /// <summary>Each frame after awaited code and tweens went on: animators move their figures here.</summary>
    protected virtual void OnAnimate() { }

    /// <summary>Each frame after everything moved.</summary>
    protected virtual void OnLateUpdate() { }

    /// <summary>Each frame just before the picture is drawn: particles fly here.</summary>
    protected virtual void OnBeforeDraw() { }

    /// <summary>The object has a new parent, or lost it.</summary>
    protected virtual void OnParentChanged() { }

    /// <summary>The object's rectangle has a new size.</summary>
    protected virtual void OnRectangleChanged() { }

    /// <summary>The particle effect on this object has ended.</summary>
    protected virtual void OnParticlesStopped() { }

    /// <summary>The window went to sleep (true) or came back (false).</summary>
    protected virtual void OnAppPause(bool paused) { }

    /// <summary>The window got the keyboard (true) or lost it (false).</summary>
    protected virtual void OnAppFocus(bool focused) { }

    /// <summary>The program is about to end.</summary>
    protected virtual void OnAppQuit() { }

    /// <summary>Each time the component stops to work.</summary>
    protected virtual void OnDisabled() { }

    /// <summary>Once at the end, also for a component that never woke.</summary>
    protected virtual void OnDestroyed() { }

    internal bool HasWoken;
    internal bool IsWorking;
    internal bool HasStarted;
    internal bool HasEnded;

    /// <summary>The component's place in the lists of <see cref="Phases"/>; -1 where it has none.</summary>
    internal readonly int[] PhaseSlots = NewSlots();

    internal void Run(Callback callback, bool flag = false)
    {
        try
        {
            switch (callback)
            {
                case Callback.Wake: OnWake(); break;
                case Callback.Enabled: OnEnabled(); break;
                case Callback.Start: OnStart(); break;
                case Callback.FixedUpdate: OnFixedUpdate(); break;
                case Callback.Update: OnUpdate(); break;
                case Callback.Animate: OnAnimate(); break;
                case Callback.LateUpdate: OnLateUpdate(); break;
                case Callback.BeforeDraw: OnBeforeDraw(); break;
                case Callback.ParentChanged: OnParentChanged(); break;
                case Callback.RectangleChanged: OnRectangleChanged(); break;
                case Callback.ParticlesStopped: OnParticlesStopped(); break;
                case Callback.AppPause: OnAppPause(flag); break;
                case Callback.AppFocus: OnAppFocus(flag); break;
                case Callback.AppQuit: OnAppQuit(); break;
                case Callback.Disabled: OnDisabled(); break;
                case Callback.Destroyed: OnDestroyed(); break;
            }
        }
        catch (Exception exception)
        {
            Log.Error($"{GetType().Name} on \"{Owner.Path}\" failed in On{callback}", exception);
        }
    }

    static int[] NewSlots()
    {
        var slots = new int[Phases.Count];
        Array.Fill(slots, -1);
        return slots;
    }
}
