namespace Corvel.UI;

/// <summary>A beam of light over a place in the team, in the colour of its craft.</summary>
public sealed class TeamSelectionEffectController : Component
{
    /// <summary>None: the first child.</summary>
    [Setting] SceneObject? _beam = null;
    ParticleSystem? _beamParticleSystem;

    /// <summary>For whoever looks after several of them.</summary>
    public FactionColor Faction { get; set; }

    public void ToggleBeam(bool toggle) => _beam!.SetActive(toggle);

    public void PlayVFX()
    {
        ToggleBeam(true);
        _beamParticleSystem ??= _beam!.Get<ParticleSystem>() ?? throw new InvalidOperationException("_beamParticleSystem is missing");
        _beamParticleSystem.Play();
    }

    /// <param name="offset">A row of the gradients that the particles' material knows.</param>
    public void SetFactionColors(float offset)
    {
        foreach (var renderer in Owner.AllInChildren<ParticleRenderer>(includeInactive: true)) renderer.Material?.SetFloat("_GradientRow", offset);
    }

    protected override void OnWake() => _beam ??= Owner.Children[0];
}
