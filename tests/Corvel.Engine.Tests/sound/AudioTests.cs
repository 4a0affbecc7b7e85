namespace Corvel.Engine.Tests;

using SDL;

[Collection("Window")]
public sealed class AudioTests : IDisposable
{
    const int Rate = SoundFile.Rate;

    readonly World world = new();
    readonly float[] sound = new float[Rate * 2];

    public void Dispose() => world.Dispose();

    [Fact]
    public void TwoPartsOfMusicJoinToTheSample()
    {
        var (first, second) = (Source(Constant("First", 1000, 1)), Source(Constant("Second", 2000, 1)));
        const double seam = 12345.0 / Rate;
        first.Play();
        first.EndAt(seam);
        second.PlayAt(seam);
        world.Audio.Render(sound);

        Assert.Equal(1000 / 32768f, sound[2 * 12344]);
        Assert.Equal(2000 / 32768f, sound[2 * 12345]);
        Assert.Equal((false, true), (first.IsPlaying, second.IsPlaying));
    }

    [Fact]
    public void ALoopGoesOnAndASingleSoundEnds()
    {
        var (loop, once) = (Source(Constant("Loop", 1000, 0.1)), Source(Constant("Once", 1000, 0.1)));
        loop.Loop = true;
        loop.Play();
        once.Play();
        world.Audio.Render(sound);
        Assert.Equal((true, false), (loop.IsPlaying, once.IsPlaying));
        Assert.Equal(1000 / 32768f, sound[^1]);
    }

    [Fact]
    public void WithoutADeviceSoundsFollowTheGamesClock()
    {
        var source = Source(Constant("Short", 1000, 0.1));
        source.Play();
        for (var frame = 0; frame < 5; frame++) Loop.Step(1 / 60f);
        Assert.True(source.IsPlaying);
        for (var frame = 0; frame < 5; frame++) Loop.Step(1 / 60f);
        Assert.False(source.IsPlaying);
        Assert.Equal(10 / 60.0, world.Audio.Now, 3);
    }

    /// <summary>Headphones connect again. If both took samples, all would be heard at double speed.</summary>
    [Fact]
    public void ADeviceThatComesBackIsTheOnlyOneThatTakesSamples()
    {
        var frame = new float[Rate / 60 * 2];
        world.Audio.RenderForDevice(frame);
        for (var i = 0; i < 180; i++) Loop.Step(1 / 60f);

        var gone = world.Audio.Now;
        for (var i = 0; i < 60; i++)
        {
            world.Audio.RenderForDevice(frame);
            Loop.Step(1 / 60f);
        }
        Assert.Equal(1, world.Audio.Now - gone, 3);
    }

    [Fact]
    public void ADeviceThatIsPluggedInLaterIsUsedAtOnce()
    {
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "none so far"u8);
        using var window = GameWindow.OpenUnseen(world, 540, 960);
        using var device = new AudioDevice(world.Audio);
        window.SoundDeviceAdded += device.Open;
        Assert.False(world.Audio.HasDevice);

        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "dummy"u8);
        window.Take(new() { adevice = new() { type = SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED } });
        Assert.True(world.Audio.HasDevice);
    }

    /// <summary>Nobody schedules music while no frame runs: it would break off in the middle.</summary>
    [Fact]
    public void AHiddenWindowFallsSilentAndItsSoundGoesOnFromThere()
    {
        var source = Source(Constant("Long", 16000, 2));
        source.Play();
        world.TellAll(AppEvent.Paused);
        for (var second = 0; second < 5; second++) world.Audio.Render(sound);
        Assert.Equal((0, true), (sound[^1], source.IsPlaying));
        Assert.True(world.Audio.Now < 1);

        world.TellAll(AppEvent.Resumed);
        world.Audio.Render(sound);
        Assert.Equal(16000 / 32768f, sound[^1]);
    }

    [Fact]
    public void AStoppedSoundFadesInsteadOfClicking()
    {
        var source = Source(Constant("Long", 16000, 1));
        source.Play();
        world.Audio.Render(sound.AsSpan(0, 2000));
        source.Stop();
        world.Audio.Render(sound.AsSpan(0, 2000));
        var steps = Enumerable.Range(0, 999).Select(i => Math.Abs(sound[2 * i + 2] - sound[2 * i]));
        Assert.True(steps.Max() < 0.01f);
        Assert.Equal(0, sound[1998]);
    }

    [Fact]
    public void ASoundThatIsCalledOffBeforeItsTimeIsNotHeard()
    {
        var source = Source(Constant("Late", 16000, 1));
        source.PlayAt(0.5);
        source.Stop();
        world.Audio.Render(sound);
        Assert.DoesNotContain(sound, sample => sample != 0);
    }

    [Fact]
    public void ASnapshotMovesTheFadersInItsTime()
    {
        var group = world.Audio.AddGroup("Music", world.Audio.Master);
        world.Audio.AddSnapshot(new("Quiet", new Dictionary<string, float> { ["Music"] = AudioGroup.Silence }));
        var source = Source(Constant("Long", 16000, 2));
        source.Group = group;
        source.Play();
        Assert.True(world.Audio.TransitionTo("Quiet", 0.5f));
        world.Audio.Render(sound);
        Assert.NotEqual(0, sound[Rate / 10]);
        Assert.Equal(0, sound[^1]);
        Assert.False(world.Audio.TransitionTo("Unknown", 1));
    }

    [Fact]
    public void ACompressedSoundKeepsItsLengthAndItsPlaceInTime()
    {
        var wave = Enumerable.Range(0, 30001).Select(i => 0.5f * MathF.Sin(i * 0.05f)).ToArray();
        var samples = SoundFile.Decode(Compress(wave));
        Assert.Equal(wave.Length, samples.Length);
        // From the second packet on the codec has found its way.
        for (var i = 2000; i < wave.Length - 1000; i++) Assert.Equal(wave[i], samples[i] / 32768f, 0.03f);
    }

    /// <summary>It is decompressed while it plays.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(.5f)]
    public void ALongSoundIsHeardToTheSampleAndLoops(float pitch)
    {
        var wave = Enumerable.Range(0, 6 * Rate + 77).Select(i => 0.5f * MathF.Sin(i * 0.01f)).ToArray();
        var file = Compress(wave);
        var samples = SoundFile.Decode(file);
        var source = Source(new("Long", file));
        (source.Loop, source.Pitch) = (true, pitch);
        source.Play();
        for (var heard = 0; heard < 7 * Rate / pitch; heard += Rate)
        {
            world.Audio.Render(sound);
            for (var i = 0; i < Rate; i++)
            {
                var place = (heard + i) * (double)pitch % wave.Length;
                var expected = float.Lerp(samples[(int)place], samples[Math.Min((int)place + 1, wave.Length - 1)], (float)(place % 1));
                Assert.Equal(expected / 32768, sound[2 * i], .0001f);
            }
        }
    }

    /// <summary>It is found out on the thread of the sound device, where nobody could catch it.</summary>
    [Fact]
    public void ALongSoundWithADamagedPacketFallsSilent()
    {
        var file = Compress([.. Enumerable.Range(0, 6 * Rate).Select(i => 0.5f * MathF.Sin(i * 0.01f))]);
        var packet = 12;
        for (var i = 0; i < 150; i++) packet += 2 + BitConverter.ToUInt16(file, packet);
        file.AsSpan(packet + 2, BitConverter.ToUInt16(file, packet)).Fill(0xFF);
        var source = Source(new("Damaged", file));
        source.Play();
        for (var second = 0; second < 5; second++) world.Audio.Render(sound);
        Assert.Equal(0, sound[^1]);
    }

    [Fact]
    public void ADamagedFileIsAnError()
    {
        var file = Compress(new float[5000]);
        Assert.Throws<InvalidDataException>(() => new AudioClip("Cut", file[..8]));
        Assert.Throws<InvalidDataException>(() => new AudioClip("Cut", file[..^3]));
        file[9] = 0x7F; // claims hours of sound
        Assert.Throws<InvalidDataException>(() => new AudioClip("Long", file));
    }

    static byte[] Compress(float[] wave)
    {
        var file = new MemoryStream();
        SoundFile.Write(file, [wave], 64_000);
        return file.ToArray();
    }

    static AudioClip Constant(string name, short level, double seconds)
    {
        var samples = new short[(int)(seconds * Rate)];
        Array.Fill(samples, level);
        return new(name, 1, samples);
    }

    static AudioSource Source(AudioClip clip)
    {
        var source = SceneObject.Create(clip.Name).Add<AudioSource>();
        source.Clip = clip;
        return source;
    }
}
