namespace Corvel.UI.Meta;

using System.Numerics;

public enum GachaCardState
{
    Initial = 0,
    CardSpawnFly = 1,
    Unrevealed = 2,
    RevealActive = 3,
    BigRevealActive = 4,
    Finished = 5,
}

/// <summary>
/// One card: it flies to its place, lies face down, and turns over. The rarest heroes do that in the middle of the screen. Its
/// whole way follows from the time that has passed, so it always comes to its end.
/// </summary>
public sealed class GachaCardAnimationController : Component
{
    const float FastTurn = .2f, TimeToCentre = .6f, TimeInCentre = 1.3f, LongestWait = 1, TimeBack = .3f, CentreScale = 2;

    /// <summary>By reveal level.</summary>
    static readonly float[] Turns = [0, .35f, .5f, .5f];

    [Setting] SceneObject? _back = null;
    [Setting] SceneObject? _face = null;
    Vector2 _start, _place, _centre;
    float _startAngle, _restAngle, _scale, _time, _turnBegins, _turnTakes;

    public GachaCardState CardState { get; private set; }

    public GachaResultItemViewModel Reward => (GachaResultItemViewModel)Get<DataContext>()!.ViewModelInstance!;

    public int RewardLevel => Reward.RevealLevel;

    public bool IsRevealActive => CardState is GachaCardState.RevealActive or GachaCardState.BigRevealActive;

    /// <summary>Common cards leave room for the next one early; a rare one wants to be looked at.</summary>
    public bool IsNextAnimationAllowedToStart =>
        CardState == GachaCardState.Finished || IsRevealActive && (RewardLevel == 1 ? _time > .25f : RewardLevel == 2 && _time > Turns[2]);

    /// <param name="place">Where it comes to rest.</param>
    /// <param name="centre">Where the rarest turn over.</param>
    public void SpawnCard(Vector2 start, Vector2 place, Vector2 centre, float restAngle, float scale)
    {
        (_start, _place, _centre, _restAngle, _scale) = (start, place, centre, restAngle, scale);
        _startAngle = Chance.Range(-180f, 180f);
        (CardState, _time) = (GachaCardState.CardSpawnFly, 0);
        Owner.SetLastSibling();
        Show(faceUp: false);
        Fly();
    }

    /// <param name="isFast">The player has no time for the middle of the screen.</param>
    /// <param name="isAlone">No other card is heard beside it.</param>
    public void Reveal(bool isFast, bool isAlone)
    {
        var isBig = RewardLevel == 3 && !isFast;
        CardState = isBig ? GachaCardState.BigRevealActive : GachaCardState.RevealActive;
        (_time, _turnBegins, _turnTakes) = (0, isBig ? LongestWait : 0, isFast ? FastTurn : Turns[RewardLevel]);
        Owner.SetLastSibling();
        // Its face is painted while it still lies face down, as large as it will be.
        Place(isBig ? _centre : _place, 0, isBig ? CentreScale : _scale, 1);
        Engine.Stage.Current.LookAhead(_face!);
        Turn();
        AudioComponentBase.PlaySound($"{(isAlone ? "SFX_Summon" : "SFX_CardTurns")}_{Reward.Item.Tier}");
    }

    /// <summary>For one that waits in the middle for its light.</summary>
    public void TurnOver() => _turnBegins = Math.Min(_turnBegins, _time);

    protected override void OnUpdate()
    {
        if (CardState != GachaCardState.CardSpawnFly && !IsRevealActive) return;
        _time += Time.Delta;
        if (CardState == GachaCardState.CardSpawnFly) Fly();
        else Turn();
    }

    void Fly()
    {
        var way = EaseOut(_time / GachaAnimationSequenceController.CardSpawnFlyDuration);
        Place(Vector2.Lerp(_start, _place, way), float.Lerp(_startAngle, _restAngle, way), float.Lerp(.4f, _scale, way), 1);
        if (way >= 1) CardState = GachaCardState.Unrevealed;
    }

    void Turn()
    {
        var turned = Math.Clamp((_time - _turnBegins) / _turnTakes, 0, 1);
        var (centred, end) = (0f, _turnTakes);
        if (CardState == GachaCardState.BigRevealActive)
        {
            var leaves = TimeToCentre + TimeInCentre;
            end = leaves + TimeBack;
            centred = _time < leaves ? EaseOut(_time / TimeToCentre) : 1 - EaseOut((_time - leaves) / TimeBack);
        }
        Show(faceUp: turned >= .5f);
        Place(Vector2.Lerp(_place, _centre, centred), _restAngle * (1 - turned), float.Lerp(_scale, CentreScale, centred), Math.Max(.02f, Math.Abs(MathF.Cos(turned * MathF.PI))));
        if (_time >= end) CardState = GachaCardState.Finished;
    }

    void Show(bool faceUp)
    {
        _back!.SetActive(!faceUp);
        _face!.SetActive(faceUp);
    }

    void Place(Vector2 position, float angle, float scale, float width)
    {
        Owner.Get<Rectangle>()!.AnchoredPosition = position;
        Owner.LocalAngle = angle;
        Owner.LocalScale = new(scale * width, scale, 1);
    }

    static float EaseOut(float part) => 1 - MathF.Pow(1 - Math.Clamp(part, 0, 1), 3);
}
