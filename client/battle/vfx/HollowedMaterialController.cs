namespace Corvel.Battle;

/// <summary>Tells the material of a possessed figure how high it stands, so that the mist stays on the ground.</summary>
public sealed class HollowedMaterialController : Component
{
    const float ScaleToHeightMultiplier = 5;
    const int WaitForFramesBeforeUpdate = 1;
    public const string HollowedShader = "Shader Graphs/HollowedCharacter";

    [Setting] float _heightOffset;

    /// <summary>The width at which the figure was drawn.</summary>
    [Setting] float _originalScaleX = 1;
    Renderer[] _renderers = [];
    float _startScale;
    int _framesSinceLastUpdate = 1;

    protected override void OnStart()
    {
        _startScale = Owner.LocalScale.X;
        _framesSinceLastUpdate = 0;
        _renderers = [.. Owner.AllInChildren<Renderer>(includeInactive: true).Where(renderer => renderer.Material?.ShaderName == HollowedShader)];
        // A figure that acts has materials of its own, which it fades and lights; others part here from those of their kind.
        if (Get<EnemyVisuals>() is null) OwnMaterial.Share(_renderers, HollowedShader);
    }

    protected override void OnUpdate()
    {
        if (_framesSinceLastUpdate++ < WaitForFramesBeforeUpdate) return;
        _framesSinceLastUpdate = 0;
        var height = Owner.WorldPosition.Y + _heightOffset + ((Math.Abs(_startScale) - _originalScaleX) * ScaleToHeightMultiplier);
        foreach (var renderer in _renderers) renderer.Material!.SetFloat("_Height", height);
    }
}
