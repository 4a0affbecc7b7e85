namespace Corvel.Battle;

using System.Numerics;

/// <summary>
/// Moves a paper enemy by its pins: it sways, blinks, winds up and strikes, and tips back when it is hit. It knows the parts
/// by the names that all figures share, and does without those that one does not have.
/// </summary>
public sealed class EnemyPuppet : Component, IEnemyAnimationController
{
    /// <summary>When the blow lands, in seconds from the start of an attack.</summary>
    const float BlowTime = 0.34f;
    const float BlinkTime = 0.14f;

    /// <summary>An attack lasts this long, a flinch is over sooner.</summary>
    const float LongestAct = 0.8f;

    // The part of the full swing by the seconds of an attack: back, forth and home.
    static readonly Curve Strike = Smooth((0, 0), (0.22f, -1), (BlowTime, 1), (0.46f, 0.8f), (LongestAct, 0));
    static readonly Curve Flinch = Smooth((0, 0), (0.06f, 1), (0.2f, -0.3f), (0.36f, 0));

    /// <summary>What turns, how far in an attack and how far at rest, in degrees.</summary>
    static readonly (string Part, float Strike, float Sway)[] Swings =
    [
        ("head", 7, 2), ("arm-left", 46, 3), ("arm-right", -46, 3), ("weapon", 22, 1), ("jaw", 14, 1), ("tail", 12, 5),
        ("wing-left", 34, 12), ("wing-right", -34, 12), ("feelers", 8, 4), ("lid", -24, 0), ("scarf-end", 10, 4), ("cloud", 4, 2),
    ];

    [Setting] SceneObject _figure = null!;

    /// <summary>Seen while it winds up. It switches itself off.</summary>
    [Setting] SceneObject? _flare;

    readonly List<(SceneObject Part, float Strike, float Sway, float Pace)> _limbs = [];
    readonly List<SceneObject> _eyes = [];
    float _mood;
    float _sinceStrike = LongestAct, _sinceHit = LongestAct, _untilBlink;
    float _strength;
    Vector3 _place;
    EnemyVisuals? _visuals;

    public void AnimateAttack(bool isAbility)
    {
        (_sinceStrike, _strength) = (0, isAbility ? 1.3f : 1);
        _flare?.SetActive(false);
        _flare?.SetActive(true);
    }

    /// <summary>Whoever is hit strikes no more.</summary>
    public void AnimateDamage() => (_sinceHit, _sinceStrike) = (0, LongestAct);

    protected override void OnStart()
    {
        _visuals = Get<EnemyVisuals>();
        _place = _figure.LocalPosition;
        _mood = Chance.Range(0f, 10f);
        _untilBlink = Chance.Range(0.5f, 5f);
        FindLimbs(_figure);
    }

    protected override void OnAnimate()
    {
        var before = _sinceStrike;
        _sinceStrike += Time.Delta;
        _sinceHit += Time.Delta;
        _mood += Time.Delta;
        var strike = Strike.At(_sinceStrike) * _strength;
        Lean(strike, Flinch.At(_sinceHit));
        foreach (var (part, most, sway, pace) in _limbs)
            part.LocalAngle = (most * strike) + (sway * MathF.Sin(_mood * pace));
        Blink();
        if (before < BlowTime && _sinceStrike >= BlowTime) _visuals?.OnAttackConnect();
    }

    /// <summary>It rears up, comes down towards the heroes, and goes back to its place.</summary>
    void Lean(float strike, float flinch)
    {
        _figure.LocalAngle = (1.2f * MathF.Sin(_mood * 1.7f)) - (8 * flinch) + (6 * strike);
        _figure.LocalPosition = _place + new Vector3(0.05f * flinch, -0.22f * strike, 0);
    }

    void Blink()
    {
        _untilBlink -= Time.Delta;
        if (_untilBlink < -BlinkTime) _untilBlink = Chance.Range(3f, 6f);
        var closed = _untilBlink < 0 ? 1 - MathF.Abs((_untilBlink / BlinkTime * 2) + 1) : 0;
        foreach (var eyes in _eyes) eyes.LocalScale = new(1, 1 - (0.9f * closed), 1);
    }

    void FindLimbs(SceneObject place)
    {
        foreach (var part in place.Children)
        {
            if (part.Name == "eyes") _eyes.Add(part);
            foreach (var (name, strike, sway) in Swings)
                if (part.Name == name) _limbs.Add((part, strike, sway, Chance.Range(1.1f, 2.2f)));
            FindLimbs(part);
        }
    }

    static Curve Smooth(params ReadOnlySpan<(float Time, float Value)> points)
    {
        var keys = new CurveKey[points.Length];
        for (var i = 0; i < points.Length; i++) keys[i] = new(points[i].Time, points[i].Value, 0, 0);
        return new(keys);
    }
}
