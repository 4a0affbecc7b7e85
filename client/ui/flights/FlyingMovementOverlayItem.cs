namespace Corvel.UI;

using System.Numerics;

/// <summary>The icon of a purse, which comes up while something is on its way and jumps for each that lands.</summary>
public sealed class FlyingMovementOverlayItem : Component
{
    const float Rest = 1;

    /// <summary>Seconds without any news, after which it goes in any case.</summary>
    const float ShowTimeOutDelay = 4.5f;

    readonly SimpleAnimation _bounceAnimation = new(Rest, 20);
    readonly SimpleAnimation _appearAnimation = new(0, 7);
    readonly HashSet<AnimateFlyingMovement> _targetedBy = [];
    CanvasGroup _canvasGroup = null!;
    float _maxImageBounce, _showTimer;
    bool _lightsUp;

    public Image OverlayImage { get; set; } = null!;

    /// <summary>Lights the icon up where no number tells that something has come.</summary>
    public ClipPlayer Glow { get; set; } = null!;

    public bool IsTargetVisible => _appearAnimation.Target > 0;

    public void Initialize(Vector3 position, Sprite sprite, Vector2 size, float maxImageBounce, bool lightsUp)
    {
        Owner.WorldPosition = position;
        OverlayImage.Sprite = sprite;
        OverlayImage.Owner.Get<Rectangle>()!.Size = size;
        (_maxImageBounce, _lightsUp) = (maxImageBounce, lightsUp);
    }

    public void TargetedBy(AnimateFlyingMovement seeker)
    {
        _targetedBy.Add(seeker);
        _appearAnimation.Target = 1;
        _showTimer = 0;
    }

    public void ReachedBy(AnimateFlyingMovement seeker)
    {
        _targetedBy.Remove(seeker);
        _bounceAnimation.Target = _maxImageBounce;
        if (_lightsUp)
        {
            Glow.Rewind();
            Glow.Play();
        }
        _showTimer = 0;
        if (_targetedBy.Count == 0) Hide();
    }

    public void Hide()
    {
        _targetedBy.Clear();
        _appearAnimation.Target = 0;
    }

    protected override void OnWake() => _canvasGroup = this.GetRequired<CanvasGroup>();

    protected override void OnUpdate()
    {
        _bounceAnimation.UpdateAnimation();
        // A hidden one goes only after it has come to rest.
        if (IsTargetVisible || (_bounceAnimation.IsFinished && _bounceAnimation.Target == Rest))
        {
            _appearAnimation.UpdateAnimation();
            Owner.LocalScale = new(_appearAnimation.Current);
            _canvasGroup.Alpha = _appearAnimation.Current;
        }
        OverlayImage.Owner.LocalScale = new(_bounceAnimation.Current);
        if (_bounceAnimation.Target > Rest && _bounceAnimation.IsFinished) _bounceAnimation.Target = Rest;
        _showTimer += Time.Delta;
        if (_showTimer > ShowTimeOutDelay) Hide();
    }
}
