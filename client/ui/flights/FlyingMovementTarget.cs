namespace Corvel.Common.Effects;

using System.Numerics;

/// <summary>
/// A place on the screen that rewards fly to. Several screens have a purse: the one that was shown last counts.
/// </summary>
public class FlyingMovementTarget : Component
{
    static readonly PerWorld<Shown> Targets = new();

    /// <summary>What lands here: the name of a <see cref="FlyingMovementTargetType"/>. Other names, such as those of rare tokens, are no target.</summary>
    public string Item { get; set; } = "";

    /// <summary>Where they land; none: in the middle of the object.</summary>
    public SceneObject? TargetPositionTransform { get; set; }

    /// <summary>Shown large while something lands.</summary>
    public Image? OverlayImage { get; set; }

    /// <summary>How large that picture grows for each that lands.</summary>
    public float MaxImageBounce { get; set; } = 1.5f;

    /// <summary>That picture lights up for each that lands, as there is no number to change.</summary>
    public bool LightsUp { get; set; }

    public FlyingMovementTargetType TargetType { get; private set; }

    [NotCopied]
    public FlyingMovementOverlayItem? Overlay { get; set; }

    /// <summary>None: nothing of this kind is on the screen.</summary>
    public static FlyingMovementTarget? FindTarget(FlyingMovementTargetType targetType) =>
        Targets.Current.InOrder.FindLast(target => target.TargetType == targetType && target.EnabledInView());

    /// <summary>Whether something on the screen counts such things.</summary>
    public static bool HasPurse(string definitionId, IContentManager content) => FindTarget(MetaVfxManager.GetFlyingMovementTarget(definitionId, content)) is not null;

    /// <summary>None: the target has gone.</summary>
    public Vector3? GetFlyingMovementTargetPosition() => IsAlive ? (TargetPositionTransform ?? Owner).WorldPosition : null;

    public virtual void TargetedBy(AnimateFlyingMovement seeker) => Overlay?.TargetedBy(seeker);

    public virtual void ReachedBy(AnimateFlyingMovement seeker) => Overlay?.ReachedBy(seeker);

    protected override void OnEnabled()
    {
        if (!Enum.TryParse<FlyingMovementTargetType>(Item, out var type)) return;
        TargetType = type;
        Targets.Current.InOrder.Add(this);
    }

    protected override void OnDisabled() => Targets.Current.InOrder.Remove(this);

    sealed class Shown
    {
        public List<FlyingMovementTarget> InOrder { get; } = [];
    }
}
