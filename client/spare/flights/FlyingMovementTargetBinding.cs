namespace Corvel.Common.Effects;

using System.Numerics;

/// <summary>A place that something can fly to, under a name of its own.</summary>
public interface IFlyingMovementTarget
{
    string FlyingMovementTargetId { get; }

    void ReachedBy(AnimateFlyingMovement seeker);

    void TargetedBy(AnimateFlyingMovement seeker);

    /// <summary>None: the place has gone.</summary>
    Vector3? GetFlyingMovementTargetPosition();
}

/// <summary>Takes its name from the view model.</summary>
public sealed class FlyingMovementTargetBinding : BindingBase, IFlyingMovementTarget
{
    public string FlyingMovementTargetId { get; private set; } = "";

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(string)];

    public override void Bind() => FlyingMovementTargetId = GetValueFromDataContext<string>() ?? "";

    public void ReachedBy(AnimateFlyingMovement seeker)
    {
    }

    public void TargetedBy(AnimateFlyingMovement seeker)
    {
    }

    public Vector3? GetFlyingMovementTargetPosition() => IsAlive ? Owner.WorldPosition : null;
}
