namespace Corvel.Client.Tests.UI.Audio;

/// <summary>A world whose sounds are flat lines of known height, and a listener who notes at which sample the height changes.</summary>
sealed class Concert : IDisposable
{
    const int FrameSamples = SoundFile.Rate / 60;

    readonly World world = new();
    readonly float[] frame = new float[FrameSamples * 2];
    int heard;

    public Concert(int sources = 10, PoolOverloadMode overload = PoolOverloadMode.Steal)
    {
        Manager = SceneObject.Create("Audio").Add<AudioManager>();
        Manager.Init(new() { OneShotAudioSourcePoolSize = sources, PoolOverload = overload });
    }

    public AudioManager Manager { get; }

    /// <summary>Sample and height, from the first sound on.</summary>
    public List<(int Sample, int Height)> Changes { get; } = [];

    /// <summary>What the left ear hears now, and what the right one.</summary>
    public (int Left, int Right) Sides => ((int)Math.Round(frame[^2] * 32768), (int)Math.Round(frame[^1] * 32768));

    public static AudioClip Line(int height, double seconds)
    {
        var samples = new short[(int)(seconds * SoundFile.Rate)];
        Array.Fill(samples, (short)height);
        return new($"Line {height}", 1, samples);
    }

    public Concert With(params AudioEvent[] events)
    {
        Manager.Banks.Add(new() { DefinitionId = $"Bank {Manager.Banks.LoadedBanks.Count}", AudioEvents = [.. events] });
        return this;
    }

    public Concert With(MusicTrack track)
    {
        Manager.Banks.Add(new() { DefinitionId = track.DefinitionId, MusicTracks = [track] });
        return this;
    }

    public void Listen(double seconds)
    {
        for (var frames = (int)Math.Round(seconds * 60); frames > 0; frames--)
        {
            Loop.Step(0);
            world.Audio.Render(frame);
            for (var i = 0; i < FrameSamples; i++, heard++)
            {
                var height = (int)Math.Round(frame[2 * i] * 32768);
                if (height != (Changes is [.., var last] ? last.Height : 0)) Changes.Add((heard, height));
            }
        }
    }

    public void Dispose() => world.Dispose();
}
