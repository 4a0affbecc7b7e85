namespace Corvel.UI;

/// <summary>Light and sparks for whoever has gained a level, and a hop for those who can. The next level may follow at once: then they begin anew.</summary>
public sealed class LevelUpLight : Component
{
    public void Play()
    {
        AudioComponentBase.PlaySound("SFX_LevelUp");
        if (Owner.Parent!.InChildren<ClipPlayer>() is { } glad)
        {
            glad.Rewind();
            glad.Play();
        }
        var light = this.GetRequired<ParticleSystem>();
        light.Stop();
        light.Play();
    }

    /// <summary>For whoever comes next, and has gained nothing.</summary>
    public void PutOut()
    {
        var light = this.GetRequired<ParticleSystem>();
        light.Stop();
        light.Clear();
    }
}
