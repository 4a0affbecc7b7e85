namespace Corvel.Engine;

/// <summary>
/// A part of the interface that is shown and hidden as a whole. It is found by its category and name, also while it is hidden
/// and its object therefore inactive.
/// </summary>
public class View : Component
{
    enum State { Untouched, Hidden, Showing, Visible, Hiding }

    State state;
    CanvasGroup? group;

    public string Category { get; set; } = "";

    public string ViewName { get; set; } = "";

    /// <summary>It waits for someone to show it.</summary>
    public bool StartsHidden { get; set; } = true;

    public float ShowTime { get => ShowMotion.Duration; set => ShowMotion.Duration = value; }

    public float HideTime { get => HideMotion.Duration; set => HideMotion.Duration = value; }

    /// <summary>How small it is when it begins to show; 1: it only fades.</summary>
    public float StartScale { get; set; } = 1;

    public ViewMotion ShowMotion { get; } = new() { Duration = .2f };

    public ViewMotion HideMotion { get; } = new() { Duration = .15f };

    /// <summary>0 hidden, 1 visible.</summary>
    public float Progress { get; private set; }

    public event Action<float>? ProgressChanged;

    public bool IsVisible => state == State.Visible || state == State.Untouched && !StartsHidden && Owner.ActiveInTree;

    public bool IsHidden => state == State.Hidden || state == State.Untouched && !IsVisible;

    public bool IsShowing => state == State.Showing;

    public bool IsHiding => state == State.Hiding;

    /// <summary>It is being shown, but nothing of it is seen yet: some of its pictures are still on their way.</summary>
    public bool IsWaiting { get; private set; }

    /// <summary>The object stands on a page that waits: it would be seen with its entrance half over, if it moved already.</summary>
    internal static bool IsWaitingAround(SceneObject thing) => !Stage.Current.Wings.IsEmpty && thing.InParents<View>() is { IsWaiting: true };

    /// <summary>Since when something of it has been seen, by <see cref="Time.UnscaledNow"/>.</summary>
    public double SeenSince { get; private set; }

    /// <param name="instant">At once, whether its pictures are there or not.</param>
    public void Show(bool instant = false)
    {
        if (state is State.Visible or State.Showing && !instant) return;
        state = State.Showing;
        Owner.SetActive(true);
        if (!instant && Progress == 0 && Stage.Current.Paper is not null)
        {
            (IsWaiting, SeenSince) = (true, double.PositiveInfinity);
            Answer(false);
            MoveTo(0);
            Stage.Current.Wings.Add(this);
        }
        else
        {
            Appear();
            MoveTo(instant || ShowTime <= 0 ? 1 : Progress);
        }
    }

    public void Hide(bool instant = false)
    {
        if (IsHidden || state == State.Hiding && !instant) return;
        if (state == State.Untouched) Progress = 1;
        (state, IsWaiting) = (State.Hiding, false);
        Answer(false);
        MoveTo(instant || HideTime <= 0 ? 0 : Progress);
    }

    protected override void OnWake()
    {
        if (state != State.Untouched) return;
        state = StartsHidden ? State.Hidden : State.Visible;
        Progress = StartsHidden ? 0 : 1;
        if (StartsHidden) Owner.SetActive(false);
    }

    /// <summary>Its pictures are there, or it has waited long enough. It moves from the next frame on, when what is on it stands where it begins.</summary>
    internal void Appear()
    {
        IsWaiting = false;
        if (Progress == 0) SeenSince = Time.UnscaledNow;
        Answer(true);
        Pose(Progress);
    }

    protected override void OnUpdate()
    {
        if (state is not (State.Showing or State.Hiding)) return;
        // What was seen before stays until the next page is ready; a popup may leave it.
        if (!Stage.Current.Wings.IsEmpty && !(IsHiding && this is Popup)) return;
        var isCut = Stage.Current.IsSlow || Stage.Current.IsCurtainClosed;
        if (state == State.Showing) MoveTo(ShowTime > 0 && !isCut ? Progress + Time.UnscaledDelta / ShowTime : 1);
        else MoveTo(isCut ? 0 : Progress - Time.UnscaledDelta / HideTime);
    }

    /// <summary>A view on its way out answers nothing any more. Whether it comes or goes, something else lies under the finger then.</summary>
    void Answer(bool interactable)
    {
        group ??= Owner.GetOrAdd<CanvasGroup>();
        (group.Interactable, group.FadesAsOne) = (interactable, true);
        Pointers.Current.LetSecondClickPass();
    }

    void MoveTo(float progress)
    {
        var before = Progress;
        Progress = Math.Clamp(progress, 0, 1);
        Pose(Progress);
        if (Progress != before) ProgressChanged?.Invoke(Progress);
        if (state == State.Showing && Progress == 1)
        {
            state = State.Visible;
            ShowMotion.Finish();
        }
        else if (state == State.Hiding && Progress == 0)
        {
            state = State.Hidden;
            HideMotion.Finish();
            // Whoever listened may have shown it again.
            if (state == State.Hidden && IsAlive) Owner.SetActive(false);
        }
    }

    /// <summary>Looks as it does at this point of its way.</summary>
    internal void Pose(float progress)
    {
        group!.Alpha = progress;
        if (StartScale != 1) Owner.LocalScale = new(StartScale + (1 - StartScale) * Easing.At(Ease.OutBack, progress));
    }

    public override string ToString() => $"{Category}/{ViewName}";
}
