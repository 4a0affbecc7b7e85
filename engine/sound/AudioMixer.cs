namespace Corvel.Engine;

/// <summary>
/// Mixes all voices to the sample. A sound device asks for samples from its own thread; without a device the mixer
/// follows the game's clock, so that everything that waits for a sound goes on in silence.
/// </summary>
public sealed class AudioMixer
{
    const int BlockFrames = 256;
    const float DevicePatience = 1;

    /// <summary>A third of a second from full sound to silence.</summary>
    const float SleepStep = 3f / SoundFile.Rate;

    readonly Lock gate = new();
    readonly Dictionary<string, AudioGroup> groups = [];
    readonly Dictionary<string, AudioSnapshot> snapshots = [];
    readonly List<AudioVoice> voices = [];
    readonly List<Fade> fades = [];
    readonly float[] silentBlock = new float[BlockFrames * 2];

    long frames;
    double silentFrames;
    long framesAtLastStep;
    float waitedForDevice;
    float presence = 1;
    bool asleep;

    public AudioMixer() => Master = AddGroup("Master", null);

    public AudioGroup Master { get; }

    /// <summary>Seconds of sound that were mixed: the clock for everything that must start to the sample.</summary>
    public double Now
    {
        get { lock (gate) return (double)frames / SoundFile.Rate; }
    }

    /// <summary>True while a device takes the samples.</summary>
    public bool HasDevice { get; internal set; }

    public IReadOnlyCollection<AudioGroup> Groups => groups.Values;

    public AudioGroup AddGroup(string name, AudioGroup? parent)
    {
        var group = new AudioGroup(name, parent);
        groups.Add(name, group);
        return group;
    }

    public AudioGroup? FindGroup(string name) => groups.GetValueOrDefault(name);

    public void AddSnapshot(AudioSnapshot snapshot) => snapshots.Add(snapshot.Name, snapshot);

    /// <summary>Moves the faders to a snapshot's positions in the given time. False when there is no such snapshot.</summary>
    public bool TransitionTo(string snapshotName, float seconds)
    {
        if (!snapshots.TryGetValue(snapshotName, out var snapshot)) return false;
        lock (gate)
        {
            fades.Clear();
            foreach (var (name, volume) in snapshot.Volumes)
            {
                if (seconds <= 0) groups[name].Volume = volume;
                else fades.Add(new(groups[name], groups[name].Volume, volume, frames, (long)(seconds * SoundFile.Rate)));
            }
        }
        return true;
    }

    /// <summary>Mixes the next samples, left and right side by side.</summary>
    public void Render(Span<float> stereo) => Render(stereo, isHeard: true);

    /// <summary>Whoever asks is there, also after a silence that was taken for its end.</summary>
    internal void RenderForDevice(Span<float> stereo)
    {
        Render(stereo);
        HasDevice = true;
    }

    void Render(Span<float> stereo, bool isHeard)
    {
        lock (gate)
        {
            while (!stereo.IsEmpty)
            {
                var block = stereo[..Math.Min(stereo.Length, BlockFrames * 2)];
                RenderBlock(block, isHeard);
                stereo = stereo[block.Length..];
            }
        }
    }

    internal void Add(AudioVoice voice)
    {
        lock (gate) voices.Add(voice);
    }

    /// <summary>Called once a frame: plays into the void while no device takes the samples.</summary>
    internal void Follow(float seconds)
    {
        if (HasDevice && frames != framesAtLastStep) waitedForDevice = 0;
        else if (HasDevice && (waitedForDevice += seconds) > DevicePatience)
        {
            HasDevice = false;
            Log.Warning("The sound device is gone; the game plays on in silence.");
        }
        framesAtLastStep = frames;
        if (HasDevice) return;

        for (silentFrames += seconds * SoundFile.Rate; silentFrames >= 1;)
        {
            var count = (int)Math.Min(silentFrames, BlockFrames);
            Render(silentBlock.AsSpan(0, count * 2), isHeard: false);
            silentFrames -= count;
        }
        framesAtLastStep = frames;
    }

    /// <summary>Fades out and stands still, or goes on from there: nobody schedules music while no frame runs.</summary>
    internal void Sleep(bool sleeps)
    {
        lock (gate) asleep = sleeps;
    }

    void RenderBlock(Span<float> block, bool isHeard)
    {
        block.Clear();
        if (asleep && presence <= 0) return;
        for (var i = fades.Count - 1; i >= 0; i--)
            if (fades[i].Apply(frames)) fades.RemoveAt(i);
        for (var i = 0; i < voices.Count; i++)
            voices[i].Mix(block, frames, isHeard);
        voices.RemoveAll(static voice => voice.IsFinished);
        for (var i = 0; i < block.Length; i++)
        {
            if (i % 2 == 0) presence = Math.Clamp(presence + (asleep ? -SleepStep : SleepStep), 0, 1);
            block[i] = Limit(block[i]) * presence;
        }
        frames += block.Length / 2;
    }

    /// <summary>Leaves everyday levels alone and bends only what would be cut off.</summary>
    static float Limit(float sample)
    {
        const float knee = 0.8f;
        var level = MathF.Abs(sample);
        return level <= knee ? sample : MathF.CopySign(knee + (1 - knee) * MathF.Tanh((level - knee) / (1 - knee)), sample);
    }

    readonly record struct Fade(AudioGroup Group, float From, float To, long Start, long Length)
    {
        public bool Apply(long now)
        {
            var progress = Math.Clamp((float)(now - Start) / Length, 0, 1);
            Group.Volume = From + (To - From) * progress;
            return progress >= 1;
        }
    }
}
