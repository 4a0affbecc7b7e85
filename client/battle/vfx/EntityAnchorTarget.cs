namespace Corvel.Common.Effects;

using System.Numerics;

/// <summary>One part of an effect and its point on the fighter.</summary>
[SettingGroup]
public sealed class EntityAnchorTarget
{
    Vector3? _originalScale;

    public EntityAnchorId AnchorTo { get; set; }

    public SceneObject? Target { get; set; }

    public bool ScaleWidth { get; set; }

    public bool ScaleHeight { get; set; }

    public ScalingMode TargetScalingMode { get; set; }

    /// <summary>Its particles appear over a larger area; the part itself keeps its size.</summary>
    public ParticleSystem? EffectToScale { get; set; }

    public void AnchorToEntity(IEntityStructure entity, bool attach)
    {
        var original = _originalScale ??= Scale;
        Scale = original;
        var anchor = entity.GetAnchorById(AnchorTo);
        if (attach) Target!.SetParent(anchor, keepWorld: true);
        Target!.WorldPosition = anchor.WorldPosition;
        if (!ScaleWidth && !ScaleHeight) return;
        var width = TargetScalingMode == ScalingMode.ByHeight ? entity.EntityHeight : entity.EntityWidth;
        var height = TargetScalingMode == ScalingMode.ByWidth ? entity.EntityWidth : entity.EntityHeight;
        Scale = original * new Vector3(ScaleWidth ? width : 1, ScaleHeight ? height : 1, 1);
    }

    Vector3 Scale
    {
        get => EffectToScale is null ? Target!.LocalScale : new(EffectToScale.ShapeScale, 1);
        set
        {
            if (EffectToScale is null) Target!.LocalScale = value;
            else EffectToScale.ShapeScale = new(value.X, value.Y);
        }
    }
}

/// <summary>Which size of the fighter counts for both directions.</summary>
public enum ScalingMode
{
    ByMatchingDimension = 0,
    ByWidth = 1,
    ByHeight = 2,
}
