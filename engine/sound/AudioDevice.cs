namespace Corvel.Engine;

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

/// <summary>Hands the mixer's samples to the machine's sound device. Without one the game plays on in silence.</summary>
public sealed unsafe class AudioDevice : IDisposable
{
    readonly AudioMixer mixer;
    readonly float[] samples = new float[SoundFile.Rate / 10 * 2];
    GCHandle self;
    SDL_AudioStream* stream;

    public AudioDevice(AudioMixer mixer)
    {
        this.mixer = mixer;
        self = GCHandle.Alloc(this);
        Open();
    }

    /// <summary>Opens the default device, unless one is open already. Where there is none, the log says so, and this can be called again.</summary>
    public void Open()
    {
        if (stream != null) return;
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = SoundFile.Rate };
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, GCHandle.ToIntPtr(self));
        if (stream != null && SDL_ResumeAudioStreamDevice(stream))
        {
            mixer.HasDevice = true;
            return;
        }
        Log.Warning($"No sound device; the game plays in silence ({SDL_GetError()}).");
        Close();
    }

    public void Dispose()
    {
        Close();
        self.Free();
    }

    /// <summary>Once the stream is gone, nobody asks for samples any more.</summary>
    void Close()
    {
        if (stream != null) SDL_DestroyAudioStream(stream);
        stream = null;
        mixer.HasDevice = false;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(nint userData, SDL_AudioStream* stream, int wantedBytes, int totalBytes)
    {
        var device = (AudioDevice)GCHandle.FromIntPtr(userData).Target!;
        const int frameBytes = 2 * sizeof(float);
        for (var frames = (wantedBytes + frameBytes - 1) / frameBytes; frames > 0;)
        {
            var block = device.samples.AsSpan(0, Math.Min(frames * 2, device.samples.Length));
            device.mixer.RenderForDevice(block);
            fixed (float* data = block)
                SDL_PutAudioStreamData(stream, (nint)data, block.Length * sizeof(float));
            frames -= block.Length / 2;
        }
    }
}
