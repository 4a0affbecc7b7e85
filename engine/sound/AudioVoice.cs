namespace Corvel.Engine;

/// <summary>One clip being played once. The mixer's thread reads what the source's thread writes.</summary>
sealed class AudioVoice(AudioClip clip, AudioGroup group, long startFrame, double startPosition)
{
    /// <summary>Sounds that are stopped by hand fade this long, so that they do not click.</summary>
    const int ReleaseFrames = 144;

    readonly PlayedSamples samples = clip.Open();
    double position = startPosition;
    float left, right;
    bool hasGains;
    int released = -1;

    public volatile float Volume = 1;
    public volatile float Pitch = 1;
    public volatile float Pan;
    public volatile bool Loop;
    public AudioGroup Group = group;
    public long EndFrame = long.MaxValue;

    public bool IsFinished { get; private set; }

    /// <summary>In samples of the clip.</summary>
    public double Position => position;

    public void Release() => Interlocked.CompareExchange(ref released, 0, -1);

    /// <param name="isHeard">Otherwise time passes for it, and nothing else.</param>
    public void Mix(Span<float> stereo, long now, bool isHeard)
    {
        var count = stereo.Length / 2;
        // Released before it was heard: it must not sound for the moment of its fade when its time comes.
        if (now >= EndFrame || released >= 0 && !hasGains) IsFinished = true;
        if (IsFinished || startFrame >= now + count) return;

        var (targetLeft, targetRight) = Gains();
        if (!hasGains) (left, right, hasGains) = (targetLeft, targetRight, true);
        var (stepLeft, stepRight) = ((targetLeft - left) / count, (targetRight - right) / count);

        var first = (int)Math.Max(0, startFrame - now);
        var end = (int)Math.Min(count, EndFrame - now);
        var pitch = Math.Max(0, Pitch);
        for (var i = 0; i < end; i++)
        {
            left += stepLeft;
            right += stepRight;
            if (i < first) continue;
            if (position >= clip.Length)
            {
                if (!Loop || clip.Length == 0)
                {
                    IsFinished = true;
                    return;
                }
                position %= clip.Length;
            }
            var fade = 1f;
            if (released >= 0)
            {
                fade = 1 - (float)released / ReleaseFrames;
                if (++released > ReleaseFrames)
                {
                    IsFinished = true;
                    return;
                }
            }
            if (isHeard)
            {
                stereo[2 * i] += samples.At(position, 0) * left * fade;
                stereo[2 * i + 1] += samples.At(position, clip.Channels - 1) * right * fade;
            }
            position += pitch;
        }
        if (end < count) IsFinished = true;
    }

    (float Left, float Right) Gains()
    {
        var gain = Volume * Group.Gain / 32768;
        return (gain * Math.Min(1, 1 - Pan), gain * Math.Min(1, 1 + Pan));
    }
}
