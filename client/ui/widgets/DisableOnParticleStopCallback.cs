namespace Corvel.UI;

/// <summary>Switches something off once the last particle beside it is gone.</summary>
public sealed class DisableOnParticleStopCallback : Component
{
    [Setting] SceneObject? _root;

    protected override void OnParticlesStopped() => _root?.SetActive(false);
}
