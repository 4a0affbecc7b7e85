namespace Corvel.Engine;

/// <summary>Plays a single clip without states.</summary>
public sealed class ClipPlayer : Component
{
    readonly ClipPlayback playback;

    public ClipPlayer() => playback = new(this);

    public AnimationClip? Clip { get; set; }
    public bool PlayOnWake { get; set; }
    public bool IsUnscaled { get; set; }
    public bool IsPlaying { get; private set; }

    protected override void OnEnabled()
    {
        if (PlayOnWake) Play();
    }

    /// <summary>Plays from where the clip stands; from the start after its end.</summary>
    public void Play()
    {
        if (playback.Clip != Clip || playback.HasEnded) playback.Start(Clip);
        IsPlaying = Clip is not null;
    }

    /// <summary>Goes back to the start; a clip that plays goes on from there.</summary>
    public void Rewind() => playback.Start(Clip);

    /// <summary>Shows the moment at which the clip stands.</summary>
    public void Sample() => playback.Show();

    public void Stop()
    {
        IsPlaying = false;
        playback.Start(Clip);
    }

    protected override void OnAnimate()
    {
        if (!IsPlaying) return;
        playback.Advance(IsUnscaled ? Time.UnscaledDelta : Time.Delta);
        if (playback.HasEnded) IsPlaying = false;
    }
}
