namespace Corvel.Engine;

/// <summary>
/// Plays a film on its object. A film is a template whose animator moves its pictures and calls its sounds; it ends with the
/// clip that the animator begins with.
/// </summary>
public sealed class VideoPlayer : Component
{
    /// <summary>Once in so many frames it looks for the next shot.</summary>
    const int Glance = 20;

    SceneObject? running;
    Animator? animator;

    /// <summary>What <see cref="Play"/> shows.</summary>
    public SceneObject? Film { get; set; }

    public bool IsPlaying => running is not null;

    public bool IsPaused { get; private set; }

    /// <summary>The film has come to its end. One that is stopped does not tell.</summary>
    public event Action? Ended;

    /// <summary>Begins, or goes on after a pause.</summary>
    /// <exception cref="InvalidOperationException">There is no film, or none that moves.</exception>
    public void Play()
    {
        if (IsPlaying)
        {
            SetPaused(false);
            return;
        }
        if (Film?.Get<Animator>() is not { Controller: not null })
            throw new InvalidOperationException($"\"{Film}\" is no film: its first object has no animator with a clip.");
        running = Film.Copy(Owner);
        animator = running.Get<Animator>()!;
        animator.ShowNow();
    }

    public void Pause() => SetPaused(true);

    public void Stop()
    {
        running?.Destroy();
        (running, animator, IsPaused) = (null, null, false);
    }

    protected override void OnLateUpdate()
    {
        if (running is not null && Time.Frame % Glance == 0) Stage.Current.LookAhead(running);
        if (animator is not { HasShownAll: true }) return;
        Stop();
        Ended?.Invoke();
    }

    void SetPaused(bool paused)
    {
        if (running is null || IsPaused == paused) return;
        IsPaused = paused;
        foreach (var moving in running.AllInChildren<Animator>(includeInactive: true)) moving.Enabled = !paused;
        foreach (var air in running.AllInChildren<ParticleSystem>())
        {
            if (paused) air.Pause();
            else air.Play();
        }
    }
}
