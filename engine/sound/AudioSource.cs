namespace Corvel.Engine;

/// <summary>Plays one clip at a time, now or at an exact moment of the mixer's clock.</summary>
public sealed class AudioSource : Component
{
    AudioVoice? voice;
    AudioClip? clip;
    AudioGroup? group;
    float volume = 1;
    float pitch = 1;
    float pan;
    bool loop;
    double startPosition;

    /// <summary>Another clip ends the one that plays.</summary>
    public AudioClip? Clip
    {
        get => clip;
        set
        {
            if (clip == value) return;
            Stop();
            clip = value;
        }
    }

    public float Volume
    {
        get => volume;
        set
        {
            volume = Math.Clamp(value, 0, 1);
            if (voice != null) voice.Volume = volume;
        }
    }

    /// <summary>Speed and height together; 1 is as recorded.</summary>
    public float Pitch
    {
        get => pitch;
        set
        {
            pitch = value;
            if (voice != null) voice.Pitch = value;
        }
    }

    /// <summary>From -1, left, to 1, right.</summary>
    public float Pan
    {
        get => pan;
        set
        {
            pan = Math.Clamp(value, -1, 1);
            if (voice != null) voice.Pan = pan;
        }
    }

    public bool Loop
    {
        get => loop;
        set
        {
            loop = value;
            if (voice != null) voice.Loop = value;
        }
    }

    public AudioGroup? Group
    {
        get => group;
        set
        {
            group = value;
            if (voice != null) voice.Group = value ?? Mixer.Master;
        }
    }

    public bool PlayOnWake { get; set; }

    /// <summary>The place in the clip, in seconds.</summary>
    [NotCopied]
    public double Position
    {
        get => (voice?.Position ?? startPosition) / SoundFile.Rate;
        set
        {
            startPosition = value * SoundFile.Rate;
            if (IsPlaying) Play();
        }
    }

    /// <summary>Also true while a scheduled start is still to come.</summary>
    public bool IsPlaying => voice is { IsFinished: false };

    static AudioMixer Mixer => World.Current.Audio;

    public void Play() => PlayAt(0);

    /// <summary>Starts at this moment of <see cref="AudioMixer.Now"/>, to the sample.</summary>
    public void PlayAt(double time)
    {
        voice?.Release();
        voice = null;
        if (clip is null || !Owner.ActiveInTree) return;
        voice = new(clip, group ?? Mixer.Master, (long)Math.Round(time * SoundFile.Rate), startPosition)
        {
            Volume = volume, Pitch = pitch, Pan = pan, Loop = loop,
        };
        startPosition = 0;
        Mixer.Add(voice);
    }

    /// <summary>Ends what plays at this moment of <see cref="AudioMixer.Now"/>, to the sample.</summary>
    public void EndAt(double time)
    {
        if (voice != null) voice.EndFrame = (long)Math.Round(time * SoundFile.Rate);
    }

    public void Stop()
    {
        voice?.Release();
        voice = null;
        startPosition = 0;
    }

    protected override void OnEnabled()
    {
        if (PlayOnWake) Play();
    }

    protected override void OnDisabled() => Stop();
}
