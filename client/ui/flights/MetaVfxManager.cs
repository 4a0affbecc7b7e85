/*
 * Turns each claimed reward into a few pooled flights towards the matching target on the screen.
 * Load fetches the settings and the pool after injection; until then Fly reports nothing under
 * way, and SpawnFlyingMovement runs its callbacks at once. Once loaded, Fly finds the target,
 * registers its icon with the overlay and leases flights, which move by themselves and report back
 * through a callback. _activeAnimations holds those of all calls, so that CancelFlyingCurrencies
 * and Dispose can end them.
 */
namespace Corvel.UI;

using FlightPool = Corvel.Battle.ObjectPool<PhysicalAnimateFlyingMovement>;

/// <summary>
/// Lets claimed rewards fly from where they are shown to the place that counts them. A claim never waits for a flight and
/// never fails by one: what cannot fly is left out.
/// </summary>
public sealed class MetaVfxManager(SceneObject poolRoot, IAddressableResourceService addressableResourceService) : INotifyInjection, IDisposable
{
    const string FlightAddress = "FlyingMovementEffect";
    const string ConfigurationsAddress = "FlyingMovementConfigurations";

    readonly List<PhysicalAnimateFlyingMovement> _activeAnimations = [];
    LoadedResource<FlyingMovementConfigurations> _configs;

    [Inject] IResourceService _lookupService = null!;
    [Inject] FlyingMovementOverlayViewController _overlay = null!;

    public FlightPool? FlyingMovementPool { get; private set; }

    public bool IsAnythingFlying => _activeAnimations.Count > 0;

    public void OnDependencyInjectionCompleted() => Load().Forget();

    /// <summary>Call it before the claim, while the rewards are still to be seen.</summary>
    /// <param name="onFirstFlyComplete">Once, when the first of all has landed; at once when nothing flies.</param>
    /// <param name="onLastFlyComplete">Once, when all have landed.</param>
    public void SpawnFlyingMovement(
        IReadOnlyList<FlyingMovementBinding> rewards, string configName, IContentManager contentManager,
        Action? onFirstFlyComplete = null, Action? onLastFlyComplete = null)
    {
        // Shared with Land, which counts it down. Landings come in later fixed steps, when the sum
        // is complete: rewards with 3 and 2 flights make 5, and the fifth landing is the last.
        var underway = 0;
        foreach (var reward in rewards)
        {
            // Caught for each reward, so that one that throws leaves the others their flight.
            try
            {
                underway += Fly(reward, configName, contentManager, Land);
            }
            catch (Exception exception)
            {
                Log.Error($"\"{reward.ItemDefinition}\" cannot fly", exception);
            }
        }
        if (underway > 0)
        {
            AudioComponentBase.PlaySound("SFX_RewardFlies");
            return;
        }
        onFirstFlyComplete?.Invoke();
        onLastFlyComplete?.Invoke();

        void Land()
        {
            AudioComponentBase.PlaySound("SFX_RewardLands");
            onFirstFlyComplete?.Invoke();
            onFirstFlyComplete = null;
            if (--underway == 0) onLastFlyComplete?.Invoke();
        }
    }

    public static FlyingMovementTargetType GetFlyingMovementTarget(string id, IContentManager contentManager)
    {
        if (Enum.TryParse<FlyingMovementTargetType>(id, out var named)) return named;
        if (id.Contains("TaskPoint", StringComparison.Ordinal))
            return id.Contains("Weekly", StringComparison.Ordinal) ? FlyingMovementTargetType.WeeklyTaskPoints : FlyingMovementTargetType.DailyTaskPoints;
        // An id such as "Coins" has returned by now; what is left goes by the kind of item.
        return contentManager.GetItemTypeWithDefinitionId(id) switch
        {
            ItemType.Character => FlyingMovementTargetType.Roster,
            ItemType.TaskProgress => FlyingMovementTargetType.DailyTaskPoints,
            _ => FlyingMovementTargetType.Inventory,
        };
    }

    /// <summary>Ends all flights at once, without their callbacks.</summary>
    public void CancelFlyingCurrencies()
    {
        foreach (var flight in _activeAnimations)
        {
            // Runs no landing callback, which would take the flight out of the list while this
            // loop walks it.
            flight.CancelAnimation();
            FlyingMovementPool!.Recycle(flight);
        }
        _activeAnimations.Clear();
    }

    public void Dispose()
    {
        CancelFlyingCurrencies();
        // A page that still closes has nothing left to fly with.
        FlyingMovementPool?.Dispose();
        FlyingMovementPool = null;
        _configs.Dispose();
    }

    async Task Load()
    {
        var pool = new FlightPool(FlightAddress, poolRoot, addressableResourceService, 0, null);
        _configs = await addressableResourceService.LoadResource<FlyingMovementConfigurations>(ConfigurationsAddress, null, CancellationToken.None);
        await pool.LoadingTask!;
        // Set last, since Fly takes a pool as the sign that the settings are loaded too.
        FlyingMovementPool = pool;
    }

    /// <returns>How many are under way.</returns>
    int Fly(FlyingMovementBinding reward, string configName, IContentManager contentManager, Action onLanded)
    {
        if (FlyingMovementPool is not { } pool || reward.ItemDefinition is not { } id) return 0;
        var config = _configs.Asset!.GetConfig(configName);
        if (!contentManager.TryGetFlyingEffectPath(id, out var path, out var isSprite)) return 0;
        var type = GetFlyingMovementTarget(id, contentManager);
        if (FlyingMovementTarget.FindTarget(type) is not { } target)
        {
            Log.Info($"Nothing on the screen counts {type}, so \"{id}\" does not fly.");
            return 0;
        }
        // Comes before the flights, because Initialize announces each one to the target, which
        // passes it on to this icon.
        _overlay.Register(target);

        // With a limit of 10, 5000 coins make 10 flights and 3 coins make 3. The limit applies
        // before the cast, so a huge amount does not overflow.
        var count = (int)Math.Min(reward.Amount, config.MaxAmountOfEffects);
        for (var i = 0; i < count; i++)
        {
            var flight = pool.Lease(poolRoot);
            (isSprite ? flight.LoadSprite(_lookupService.CreateResourceLoader<Sprite>(), path!) : flight.LoadEffect(addressableResourceService, path!)).Forget();
            // The waits grow one by one: with 0.1 between effects and a seek delay of 0.5, the
            // third turns to its target after 0.7 seconds.
            flight.Initialize(target, reward.Owner.WorldPosition, config.DelayBetweenEffects * i + config.SeekDelay, config, () =>
            {
                // Out of the list first, so that this flight no longer counts in IsAnythingFlying
                // when the callbacks of the claim run.
                _activeAnimations.Remove(flight);
                pool.Recycle(flight);
                onLanded();
            });
            _activeAnimations.Add(flight);
        }
        // A negative amount flies nothing and must not lower the caller's sum.
        return Math.Max(0, count);
    }
}
