namespace Corvel.Engine;

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

/// <summary>Hands the mixer's samples to the machine's sound device. Without one the game plays on in silence.</summary>
public sealed unsafe class AudioDevice : IDisposable
{
    readonly AudioMixer mixer;
    readonly SDL_AudioStream* stream;
    readonly float[] samples = new float[SoundFile.Rate / 10 * 2];
    GCHandle self;

    AudioDevice(AudioMixer mixer)
    {
        this.mixer = mixer;
        self = GCHandle.Alloc(this);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = SoundFile.Rate };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, GCHandle.ToIntPtr(self));
    }

    /// <summary>Opens the default device; none, with a line in the log, where there is no sound.</summary>
    public static AudioDevice? Open(AudioMixer mixer)
    {
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            var device = new AudioDevice(mixer);
            if (device.stream != null && SDL_ResumeAudioStreamDevice(device.stream))
            {
                mixer.HasDevice = true;
                return device;
            }
            device.Dispose();
        }
        Log.Warning($"No sound device; the game plays in silence ({SDL_GetError()}).");
        return null;
    }

    public void Dispose()
    {
        mixer.HasDevice = false;
        if (stream != null) SDL_DestroyAudioStream(stream);
        if (self.IsAllocated) self.Free();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(nint userData, SDL_AudioStream* stream, int wantedBytes, int totalBytes)
    {
        var device = (AudioDevice)GCHandle.FromIntPtr(userData).Target!;
        const int frameBytes = 2 * sizeof(float);
        for (var frames = (wantedBytes + frameBytes - 1) / frameBytes; frames > 0;)
        {
            var block = device.samples.AsSpan(0, Math.Min(frames * 2, device.samples.Length));
            device.mixer.Render(block);
            fixed (float* data = block)
                SDL_PutAudioStreamData(stream, (nint)data, block.Length * sizeof(float));
            frames -= block.Length / 2;
        }
    }
}
