namespace Corvel.Battle.Effects;

/// <summary>An effect of the gem board that takes the colour of the gems, and halts when they halt.</summary>
public sealed class GemVfxController : VfxController
{
    /// <summary>What has the shape of its colour, one for each in their order; none if light is enough.</summary>
    [Setting] List<SceneObject> _bodies = [];
    ParticleRenderer[] _particleSystemRenderers = [];

    /// <param name="colorIndex">The height of the colour's row in a picture of five rows.</param>
    public void SwapGradientUVCoordinates(float colorIndex)
    {
        for (var i = 0; i < _bodies.Count; i++) _bodies[i].SetActive(i == (int)(colorIndex * 5));
        // Materials count the rows, from 1.
        foreach (var renderer in _particleSystemRenderers) OwnMaterialOf(renderer).SetFloat("_GradientRow", (colorIndex * 5) + 0.5f);
    }

    public void SwapParticleSystemMaterialColors(Color color)
    {
        foreach (var renderer in _particleSystemRenderers) OwnMaterialOf(renderer).SetColor("_BaseColor", color);
    }

    public void PauseParticleSystems()
    {
        foreach (var effect in ParticleSystems) effect.Pause();
    }

    public void ResumeParticleSystems()
    {
        foreach (var effect in ParticleSystems) effect.Play();
    }

    protected override void OnWake()
    {
        base.OnWake();
        _particleSystemRenderers = [.. Owner.AllInChildren<ParticleRenderer>()];
        foreach (var renderer in _particleSystemRenderers) renderer.Material = renderer.Material?.Copy();
    }

    static Material OwnMaterialOf(ParticleRenderer renderer) => renderer.Material ??= new("Effect");
}
