namespace Corvel;

/// <summary>Covers the whole screen while one state gives way to another, and lets the tracker know when nothing can be seen.</summary>
public sealed class TransitionOverlayManager : Component
{
    [Inject] IStateMachine _stateMachine = null!;
    [Inject] ScreensTransitionTracker _screensTransitionTracker = null!;

    /// <summary>Longer than this, and the player begins to wonder.</summary>
    const float PatienceSeconds = .5f;

    Tween? _fade;
    double _coveredSince;
    bool _isOpening;

    /// <summary>As large as the screen; only its alpha changes.</summary>
    public Image OverlaySwitch { get; set; } = null!;

    /// <summary>Shows what the player saw last, in place of the night.</summary>
    public RawImage LastScreen { get; set; } = null!;

    /// <summary>Says that something comes.</summary>
    public SceneObject Waiting { get; set; } = null!;

    public float FadeInDuration { get; set; } = .5f;

    public float FadeOutDuration { get; set; } = 1;

    /// <summary>The first one in the loaded scenes.</summary>
    public static TransitionOverlayManager Instance => World.Find<TransitionOverlayManager>()
        ?? throw new InvalidOperationException("No loaded scene has a TransitionOverlayManager.");

    /// <summary>Something of it still lies on the screen, also while it gives way.</summary>
    public bool IsSeen => OverlaySwitch.Color.A > 0;

    bool IsFading => _fade is { IsActive: true };

    bool IsOverlay => OverlaySwitch.Color.A > .9f;

    /// <summary>Completes when the screen is covered. It is free again soon after the last of the changes under way, whether it failed or not.</summary>
    /// <param name="keepPicture">The screen stays to be seen, as it is now, until the next one stands.</param>
    public async Task CoverAsync(StateChangeType changeType, string fromStateId, string toStateId, bool keepPicture = false)
    {
        if (IsOverlay && !IsFading) return;
        DropPicture();
        if (keepPicture) await FreezeAsync();
        else await FadeAsync(1, FadeInDuration);
        if (!IsOverlay) return;
        Stage.Current.CloseCurtain(Owner);
        _screensTransitionTracker.OnTransitionOverlay(changeType, fromStateId, toStateId);
    }

    protected override void OnUpdate()
    {
        var isCovered = IsOverlay && !IsFading;
        if (!isCovered)
        {
            _coveredSince = Time.UnscaledNow;
            Stage.Current.OpenCurtain(Owner);
        }
        var isChanging = _stateMachine is not { ChangingState: false };
        Waiting.SetActive(isCovered && isChanging && Time.UnscaledNow - _coveredSince > PatienceSeconds);
        if (isCovered && !isChanging && !_isOpening) OpenAsync().Forget();
        if (!LastScreen.Enabled) return;
        LastScreen.Color = LastScreen.Color.WithAlpha(OverlaySwitch.Color.A);
        if (!IsFading && !IsOverlay) DropPicture();
    }

    protected override void OnDestroyed() => LastScreen.Texture?.Dispose();

    /// <summary>When the next screen is painted, unless another change has begun by then.</summary>
    async Task OpenAsync()
    {
        _isOpening = true;
        try
        {
            await Stage.Current.WhenWholeAsync();
        }
        finally
        {
            _isOpening = false;
        }
        if (_stateMachine is { ChangingState: true }) return;
        await FadeAsync(0, FadeOutDuration);
    }

    async Task FreezeAsync()
    {
        var seen = await Stage.Current.PhotographScreenAsync();
        if (!IsAlive)
        {
            seen.Dispose();
            return;
        }
        _fade?.Kill();
        LastScreen.Texture = seen;
        (LastScreen.Color, OverlaySwitch.Color) = (Color.White, OverlaySwitch.Color.WithAlpha(1));
        (LastScreen.Enabled, OverlaySwitch.Enabled) = (true, false);
    }

    void DropPicture()
    {
        var last = LastScreen.Texture;
        (LastScreen.Texture, LastScreen.Enabled, OverlaySwitch.Enabled) = (null, false, true);
        last?.Dispose();
    }

    Task FadeAsync(float alpha, float duration)
    {
        _fade?.Kill();
        var color = OverlaySwitch.Color;
        OverlaySwitch.IsTouchTarget = alpha > 0;
        _fade = Tweens.Value(() => OverlaySwitch.Color, value => OverlaySwitch.Color = value, new(color.R, color.G, color.B, alpha), duration);
        (_fade.Ease, _fade.IsUnscaled) = (Ease.Linear, true);
        return _fade.WhenStopped();
    }
}
