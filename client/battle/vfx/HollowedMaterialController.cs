namespace Corvel.Battle;

using Corvel.Engine;

/// <summary>Tells the material of a possessed figure how high it stands, so that the mist stays on the ground.</summary>
public sealed class HollowedMaterialController : Component
{
    const float ScaleToHeightMultiplier = 5;
    const int WaitForFramesBeforeUpdate = 1;
    const string HollowedShader = "Shader Graphs/HollowedCharacter";

    [Setting] float _heightOffset;

    /// <summary>The width at which the figure was drawn.</summary>
    [Setting] float _originalScaleX = 1;
    Material? _materialInstance;
    float _startScale;
    int _framesSinceLastUpdate = 1;

    protected override void OnStart()
    {
        _startScale = Owner.LocalScale.X;
        _framesSinceLastUpdate = 0;
        _materialInstance = OwnMaterial.Share(Owner.AllInChildren<Renderer>(includeInactive: true), HollowedShader);
    }

    protected override void OnUpdate()
    {
        if (_framesSinceLastUpdate++ < WaitForFramesBeforeUpdate) return;
        _framesSinceLastUpdate = 0;
        _materialInstance?.SetFloat("_Height",
            Owner.WorldPosition.Y + _heightOffset + (Math.Abs(_startScale) - _originalScaleX) * ScaleToHeightMultiplier);
    }
}
