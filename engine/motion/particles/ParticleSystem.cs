namespace Corvel.Engine;

using System.Numerics;

/// <summary>
/// Lets particles appear, fly and fade. Pairs of numbers are the least and the most that chance picks from. It only counts:
/// whoever draws reads <see cref="Particles"/>.
/// </summary>
public sealed class ParticleSystem : Component
{
    struct Flight
    {
        public Vector3 Position, Velocity;
        public float Angle, Turn, Size, Age, Lifetime;
        public Color Color;
    }

    Flight[] flights = [];
    Particle[] shown = [];
    int count;
    float time;
    float owed;
    int nextBurst;

    /// <summary>From the start to the end of the last particle; that end is told once.</summary>
    bool isRunning;

    // --- When ---

    /// <summary>How long particles appear, in seconds.</summary>
    public float Duration { get; set; } = 5;

    public bool IsLooping { get; set; }
    public bool PlayOnWake { get; set; } = true;
    public float StartDelay { get; set; }

    /// <summary>Particles a second.</summary>
    public float Rate { get; set; } = 10;

    /// <summary>In the order of their times.</summary>
    public List<ParticleBurst> Bursts { get; set; } = [];
    public int MaxParticles { get; set; } = 500;
    public float Speed { get; set; } = 1;
    public bool IsUnscaled { get; set; }

    // --- Where ---

    public ParticleShape Shape { get; set; }

    /// <summary>The radius of round shapes, the width and height of the others.</summary>
    public Vector2 ShapeScale { get; set; } = Vector2.One;

    /// <summary>How far the flights of a cone spread to both sides, in degrees.</summary>
    public float ConeAngle { get; set; } = 25;

    /// <summary>Particles stay behind in the world when the object moves on.</summary>
    public bool IsInWorld { get; set; }

    // --- What ---

    public Vector2 Lifetime { get; set; } = new(5, 5);
    public Vector2 StartSpeed { get; set; } = new(1, 1);
    public Vector2 StartSize { get; set; } = new(1, 1);
    public Vector2 StartAngle { get; set; }

    /// <summary>Degrees a second.</summary>
    public Vector2 Spin { get; set; }

    public Color StartColor { get; set; } = Color.White;

    /// <summary>Chance picks a start colour between <see cref="StartColor"/> and this one.</summary>
    public Color? OtherStartColor { get; set; }

    /// <summary>Units a second, for each second.</summary>
    public Vector2 Gravity { get; set; }

    /// <summary>The part of its speed that a particle loses in a second.</summary>
    public float Drag { get; set; }

    /// <summary>Multiplies the start colour on the way from birth to end.</summary>
    public Gradient? ColorOverLife { get; set; }

    /// <summary>Multiplies the start size on the way from birth to end.</summary>
    public Curve? SizeOverLife { get; set; }

    // --- Play ---

    /// <summary>The particles in the air, the oldest first. Valid until the next frame.</summary>
    public ReadOnlySpan<Particle> Particles => shown.AsSpan(0, count);

    /// <summary>Seconds since the effect began, without its delay.</summary>
    public float PlayTime => Math.Max(0, time - StartDelay);

    public bool IsEmitting { get; private set; }
    public bool IsPaused { get; private set; }

    /// <summary>Particles appear, or are still in the air.</summary>
    public bool IsPlaying => !IsPaused && (IsEmitting || count > 0);

    /// <summary>Begins, or goes on after a pause; the effects below play, too.</summary>
    public void Play() => ForAllBelow(static effect => effect.PlayAlone());

    public void Pause() => ForAllBelow(static effect => effect.IsPaused = true);

    /// <summary>No more particles appear; those in the air fly on.</summary>
    public void Stop() => ForAllBelow(static effect => effect.StopAlone());

    /// <summary>Takes all particles out of the air.</summary>
    public void Clear() => ForAllBelow(static effect => effect.count = 0);

    /// <summary>Lets particles appear at once, whether or not the effect plays.</summary>
    public void Emit(int number)
    {
        isRunning = true;
        for (; number > 0 && count < MaxParticles; number--) Launch();
    }

    protected override void OnEnabled()
    {
        if (PlayOnWake) PlayAlone();
    }

    protected override void OnDisabled()
    {
        StopAlone();
        count = 0;
        isRunning = false;
    }

    protected override void OnBeforeDraw()
    {
        if (IsPaused || !isRunning || View.IsWaitingAround(Owner)) return;
        var seconds = (IsUnscaled ? Time.UnscaledDelta : Time.Delta) * Speed;
        Fly(seconds);
        if (IsEmitting) Emit(seconds);
        Show();
        if (IsEmitting || count > 0) return;
        isRunning = false;
        foreach (var component in Owner.Components.ToList()) component.Run(Callback.ParticlesStopped);
    }

    void PlayAlone()
    {
        if (IsPaused && isRunning)
        {
            IsPaused = false;
            return;
        }
        if (IsEmitting) return;
        (time, owed, nextBurst) = (0, 0, 0);
        (IsPaused, IsEmitting, isRunning) = (false, true, true);
    }

    void StopAlone()
    {
        IsEmitting = false;
        IsPaused = false;
    }

    void ForAllBelow(Action<ParticleSystem> act)
    {
        foreach (var effect in Owner.AllInChildren<ParticleSystem>(includeInactive: true)) act(effect);
    }

    void Emit(float seconds)
    {
        time += seconds;
        if (time < StartDelay) return;
        var running = Math.Min(seconds, time - StartDelay);
        owed += running * Rate;
        LaunchBursts();
        for (; owed >= 1; owed--) if (count < MaxParticles) Launch();
        if (PlayTime < Duration) return;
        if (!IsLooping)
        {
            IsEmitting = false;
            return;
        }
        time = StartDelay + (Duration > 0 ? PlayTime % Duration : 0);
        nextBurst = 0;
        LaunchBursts();
    }

    void LaunchBursts()
    {
        for (; nextBurst < Bursts.Count && Bursts[nextBurst].Time <= PlayTime; nextBurst++)
            for (var left = Bursts[nextBurst].Count; left > 0 && count < MaxParticles; left--) Launch();
    }

    void Launch()
    {
        if (count == flights.Length) Grow();
        var (place, direction) = PickStart();
        var flight = new Flight
        {
            Position = new(place, 0),
            Velocity = new(direction * Pick(StartSpeed), 0),
            Angle = Pick(StartAngle),
            Turn = Pick(Spin),
            Size = Pick(StartSize),
            Lifetime = Pick(Lifetime),
            Color = OtherStartColor is { } other ? Color.Lerp(StartColor, other, Chance.Next()) : StartColor,
        };
        if (IsInWorld)
        {
            flight.Position = Vector3.Transform(flight.Position, Owner.WorldMatrix);
            flight.Velocity = Vector3.TransformNormal(flight.Velocity, Owner.WorldMatrix);
        }
        flights[count++] = flight;
    }

    void Grow()
    {
        var room = Math.Min(Math.Max(16, flights.Length * 2), Math.Max(MaxParticles, 1));
        Array.Resize(ref flights, room);
        Array.Resize(ref shown, room);
    }

    (Vector2 Place, Vector2 Direction) PickStart()
    {
        switch (Shape)
        {
            case ParticleShape.Circle:
                var inside = Chance.InCircle();
                return (inside * ShapeScale, inside == Vector2.Zero ? Vector2.UnitY : Vector2.Normalize(inside));
            case ParticleShape.Ring:
                var around = Direction(Chance.Range(0f, 360f));
                return (around * ShapeScale, around);
            case ParticleShape.Cone:
                var spread = Chance.Range(-1f, 1f);
                return (new(spread * ShapeScale.X, 0), Direction(90 - spread * ConeAngle));
            case ParticleShape.Line:
                return (new(Chance.Range(-0.5f, 0.5f) * ShapeScale.X, 0), Vector2.UnitY);
            case ParticleShape.Box:
                return (new Vector2(Chance.Range(-0.5f, 0.5f), Chance.Range(-0.5f, 0.5f)) * ShapeScale, Vector2.UnitY);
            default:
                return (Vector2.Zero, Direction(Chance.Range(0f, 360f)));
        }
    }

    static Vector2 Direction(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new(cos, sin);
    }

    static float Pick(Vector2 range) => range.X == range.Y ? range.X : Chance.Range(range.X, range.Y);

    /// <summary>Moves what is in the air and closes the gaps of what has ended, so that the oldest stay first.</summary>
    void Fly(float seconds)
    {
        var kept = 0;
        var slowed = MathF.Max(0, 1 - Drag * seconds);
        for (var i = 0; i < count; i++)
        {
            var flight = flights[i];
            flight.Age += seconds;
            if (flight.Age >= flight.Lifetime) continue;
            flight.Velocity = (flight.Velocity + new Vector3(Gravity * seconds, 0)) * slowed;
            flight.Position += flight.Velocity * seconds;
            flight.Angle += flight.Turn * seconds;
            flights[kept++] = flight;
        }
        count = kept;
    }

    void Show()
    {
        for (var i = 0; i < count; i++)
        {
            ref var flight = ref flights[i];
            var part = flight.Lifetime > 0 ? flight.Age / flight.Lifetime : 1;
            shown[i] = new(flight.Position, flight.Angle,
                SizeOverLife is null ? flight.Size : flight.Size * SizeOverLife.At(part),
                ColorOverLife is null ? flight.Color : flight.Color * ColorOverLife.At(part));
        }
    }
}
