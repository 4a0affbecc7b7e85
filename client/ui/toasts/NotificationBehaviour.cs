namespace Corvel.UI;

/// <summary>
/// A short text that comes, stays for a while and goes by itself. Small mishaps are told by the one of the whole game.
/// While people talk it waits until they are done: it would lie on their faces.
/// </summary>
public class NotificationBehaviour : Component
{
    const string Conversation = "CharacterDialog";

    CanvasGroup _canvasGroup = null!;
    Tween? _currentTweener;
    float _showTimer;
    bool _timerRunning, _isWaiting;

    /// <summary>Seconds in which it comes and goes.</summary>
    public float Delay { get; set; } = .2f;

    /// <summary>Seconds from the call until it goes.</summary>
    public float VisibleDuration { get; set; } = 2.5f;

    public Text? Text { get; set; }

    public void Show(string text)
    {
        Text?.Value = text;
        (_showTimer, _timerRunning, _isWaiting) = (0, true, PopupController.IsPopupOpen(Conversation));
        if (!_isWaiting) Fade(1);
    }

    public void Disable()
    {
        _timerRunning = false;
        Fade(0);
    }

    protected override void OnWake()
    {
        _canvasGroup = this.GetRequired<CanvasGroup>();
        Animate(0);
    }

    protected override void OnUpdate()
    {
        if (!_timerRunning) return;
        var isWaiting = PopupController.IsPopupOpen(Conversation);
        if (isWaiting != _isWaiting) Fade(isWaiting ? 0 : 1);
        _isWaiting = isWaiting;
        _showTimer = isWaiting ? 0 : _showTimer + Time.Delta;
        if (_showTimer > VisibleDuration) Disable();
    }

    void Fade(float to)
    {
        _currentTweener?.Kill();
        _currentTweener = Tweens.Value(() => _canvasGroup.Alpha, Animate, to, Delay);
    }

    void Animate(float x)
    {
        Owner.LocalScale = new(x);
        _canvasGroup.Alpha = x;
    }
}
