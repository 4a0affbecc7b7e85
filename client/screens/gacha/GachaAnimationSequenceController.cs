namespace Corvel.UI.Meta;

using System.Numerics;

public enum GachaAnimationSequenceState
{
    Initial = 0,
    SpawnCards = 1,
    WaitForUserInput = 2,
    RevealAll = 3,
    SkipRevealAll = 4,
    Finished = 5,
    Shutdown = 6,
}

/// <summary>
/// Deals the cards of those who came and lets the player turn them over, one by one or all. It goes on frame by frame and waits
/// for nothing, so it ends with its screen.
/// </summary>
public sealed class GachaAnimationSequenceController : Component, IClientCommandExecutor
{
    public const float CardSpawnFlyDuration = .65f;

    const float TimeBetweenCards = .125f, LeastTimeBetweenTurns = .1f, SingleScale = 1.9f;

    static readonly Vector2 Start = new(0, -2100), Centre = new(0, -800);

    /// <summary>Where ten cards lie, from the upper edge of the screen, and how large.</summary>
    static readonly (Vector2 Place, float Scale)[] Places =
    [
        (new(-303, -383), 1), (new(0, -383), 1), (new(303, -383), 1),
        (new(-380, -776), .92f), (new(-127, -776), .92f), (new(127, -776), .92f), (new(380, -776), .92f),
        (new(-303, -1168), 1), (new(0, -1168), 1), (new(303, -1168), 1),
    ];

    /// <summary>The cards lie on it.</summary>
    [Setting] SceneObject? _table = null;

    /// <summary>Darkens the others while one turns over in the middle.</summary>
    [Setting] SceneObject? _dusk = null;
    [Setting] SceneObject? _revealAllButton = null;
    [Setting] SceneObject? _collectButton = null;
    [Setting] SceneObject? _skipButton = null;

    /// <summary>Around a card that came alone, once it has turned over.</summary>
    [Setting] SceneObject? _light = null;
    [Setting] SceneObject? _about = null;

    /// <summary>Behind the rarest while they turn over.</summary>
    [Setting] EffectGachaParticleSystemController? _burst = null;

    readonly List<GachaCardAnimationController> _currentCards = [];
    readonly List<GachaCardAnimationController> _animationQueue = [];
    (Vector2 Place, float Scale)[] _places = Places;
    GachaResultsViewModel? _results;
    int _dealt;
    float _time;

    public GachaAnimationSequenceState AnimationState { get; private set; }

    bool IsRevealState => AnimationState is GachaAnimationSequenceState.WaitForUserInput or GachaAnimationSequenceState.RevealAll or GachaAnimationSequenceState.SkipRevealAll;

    bool IsBigRevealActive => _currentCards.Exists(card => card.CardState == GachaCardState.BigRevealActive);

    /// <summary>The cards are on the table already. One alone turns over by itself.</summary>
    public void StartSpawningCardsSequence(GachaResultsViewModel results)
    {
        Shutdown();
        _results = results;
        // The rarest come last.
        _currentCards.AddRange(_table!.AllInChildren<GachaCardAnimationController>().OrderBy(card => card.RewardLevel));
        foreach (var card in _currentCards) card.Get<Rectangle>()!.AnchoredPosition = Start;
        _places = [.. Places.OrderBy(_ => Chance.Next())];
        SortAlike();
        (_dealt, _time, AnimationState) = (0, TimeBetweenCards, GachaAnimationSequenceState.SpawnCards);
    }

    /// <summary>The first to turn over of those alike says "New", and lies before the others.</summary>
    void SortAlike()
    {
        foreach (var alike in Enumerable.Range(0, _currentCards.Count).GroupBy(card => _currentCards[card].Reward.Item.DefinitionId))
        {
            var places = alike.Select(card => _places[card]).OrderBy(place => Array.IndexOf(Places, place)).ToList();
            foreach (var (card, place) in alike.Zip(places)) _places[card] = place;
        }
    }

    /// <summary>A touch on a card that lies face down; any other touch means nothing.</summary>
    public void RevealSingleItem(RevealGachaResultClientCommand command)
    {
        if (AnimationState != GachaAnimationSequenceState.WaitForUserInput || IsBigRevealActive) return;
        if (_currentCards.Find(card => card.Reward.Item == command.Item) is { } card) PushRevealToQueue(card);
    }

    public void StartRevealAllSequence(RevealAllGachaResultsClientCommand command) => StartRevealAllSequence();

    void StartRevealAllSequence()
    {
        if (AnimationState != GachaAnimationSequenceState.WaitForUserInput) return;
        AnimationState = GachaAnimationSequenceState.RevealAll;
        foreach (var card in _currentCards) PushRevealToQueue(card);
    }

    public void SkipSequence(SkipRevealGachaResultsClientCommand command)
    {
        if (AnimationState == GachaAnimationSequenceState.RevealAll)
            AnimationState = GachaAnimationSequenceState.SkipRevealAll;
    }

    /// <summary>Clears the table.</summary>
    public void Shutdown()
    {
        AnimationState = GachaAnimationSequenceState.Shutdown;
        _currentCards.Clear();
        _animationQueue.Clear();
        ShowButtons();
    }

    protected override void OnUpdate()
    {
        if (AnimationState is GachaAnimationSequenceState.Initial or GachaAnimationSequenceState.Shutdown) return;
        _time += Time.Delta;
        if (AnimationState == GachaAnimationSequenceState.SpawnCards) Deal();
        else if (IsRevealState) TryActivateNextAnimation();
        if (IsRevealState && _currentCards.TrueForAll(card => card.CardState == GachaCardState.Finished))
            AnimationState = GachaAnimationSequenceState.Finished;
        ShowButtons();
    }

    void Deal()
    {
        if (_dealt < _currentCards.Count)
        {
            if (_time < TimeBetweenCards) return;
            _time = 0;
            var (place, scale) = _currentCards.Count == 1 ? (Centre, SingleScale) : _places[_dealt];
            _currentCards[_dealt++].SpawnCard(Start, place, Centre, _currentCards.Count == 1 ? 0 : Chance.Range(-3f, 3f), scale);
        }
        else if (_currentCards.TrueForAll(card => card.CardState == GachaCardState.Unrevealed))
        {
            AnimationState = GachaAnimationSequenceState.WaitForUserInput;
            if (_currentCards.Count == 1) StartRevealAllSequence();
        }
    }

    void PushRevealToQueue(GachaCardAnimationController card)
    {
        if (card.CardState == GachaCardState.Unrevealed && !_animationQueue.Contains(card)) _animationQueue.Add(card);
    }

    /// <summary>The next card turns over as soon as the one before it lets it; in a hurry, none waits but for a big one.</summary>
    void TryActivateNextAnimation()
    {
        if (_time < LeastTimeBetweenTurns || _animationQueue.Find(card => card.CardState == GachaCardState.Unrevealed) is not { } next)
            return;
        var isHurried = AnimationState == GachaAnimationSequenceState.SkipRevealAll;
        var isFree = isHurried || AnimationState == GachaAnimationSequenceState.WaitForUserInput
            || _animationQueue.IndexOf(next) is var place && (place == 0 || _animationQueue[place - 1].IsNextAnimationAllowedToStart);
        if (!isFree || IsBigRevealActive) return;
        _time = 0;
        next.Reveal(isHurried, isAlone: _currentCards.Count == 1);
        if (next.CardState == GachaCardState.BigRevealActive) StepOutOfLight(next);
        _results!.Reveal(next.Reward);
    }

    void StepOutOfLight(GachaCardAnimationController card)
    {
        var craft = FactionVisualColors.GetVisualColor(card.Reward.Item.Faction);
        _burst!.SetGachaEffectColors(craft, Color.Lerp(craft, Color.White, .6f), card.Reward.Gem);
        foreach (var air in _burst.Owner.AllInChildren<ParticleSystem>())
        {
            air.Stop();
            air.Play();
        }
        _burst.StartShowResultTimer(card.TurnOver);
    }

    void ShowButtons()
    {
        var liesAlone = AnimationState == GachaAnimationSequenceState.Finished && _currentCards.Count == 1;
        _light!.SetActive(liesAlone);
        _about!.SetActive(liesAlone);
        _collectButton!.SetActive(AnimationState == GachaAnimationSequenceState.Finished);
        _revealAllButton!.SetActive(AnimationState == GachaAnimationSequenceState.WaitForUserInput);
        _skipButton!.SetActive(AnimationState == GachaAnimationSequenceState.RevealAll);
        _dusk!.SetActive(IsBigRevealActive);
    }
}
