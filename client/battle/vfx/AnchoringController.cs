namespace Corvel.Common.Effects;

/// <summary>Puts the parts of an effect on the points of a fighter, and makes them as large as it is.</summary>
public sealed class AnchoringController : Component
{
    [Setting] bool _isUiElement;
    [Setting] List<EntityAnchorTarget> _anchorTargets = [];

    /// <summary>Sees the fighter that an element of the interface stands on; none: the main one.</summary>
    [Setting] Camera? _camera;

    /// <param name="attachTransformToAnchor">The first part hangs on the fighter and moves with it.</param>
    public void AnchorToEntity(IEntityStructure entity, bool attachTransformToAnchor)
    {
        for (var i = 0; i < _anchorTargets.Count; i++)
        {
            if (_isUiElement) PositionUiElementToEntity(_anchorTargets[i], entity);
            else _anchorTargets[i].AnchorToEntity(entity, attachTransformToAnchor && i == 0);
        }
    }

    protected override void OnWake()
    {
        // An effect that says nothing stands on the ground, as a whole.
        if (_anchorTargets.Count == 0) _anchorTargets.Add(new() { Target = Owner });
        for (var i = 0; i < _anchorTargets.Count; i++)
            if (_anchorTargets[i].Target is null)
                throw new ArgumentNullException($"Anchor target {i} of {Owner.Name} has no object to place. Check the template of the effect.");
    }

    void PositionUiElementToEntity(EntityAnchorTarget target, IEntityStructure entity)
    {
        if (target.Target!.Get<Rectangle>() is not { Parent: { } parent } rectangle)
            throw new InvalidOperationException($"{target.Target} can only be placed on the interface when it and its parent have rectangles.");
        _camera ??= Camera.Main;
        var place = entity.GetAnchorById(target.AnchorTo).WorldPosition.WorldPositionToLocalPointInRectangle(parent, _camera!);
        rectangle.AnchoredPosition = place - parent.Rect.Center;
    }
}
