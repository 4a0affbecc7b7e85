namespace Corvel.Client.Tests.Battle.Animation;

using System.Reflection;
using System.Runtime.CompilerServices;

/// <summary>What a battle reports finds its animator. Nothing is shown here.</summary>
public sealed class AnimationRecordingTests : IDisposable
{
    const BindingFlags Private = BindingFlags.Instance | BindingFlags.NonPublic;

    readonly World world = new();
    readonly AbilityAnimationQueue queue;

    public AnimationRecordingTests()
    {
        KnownTypes.Register(typeof(DataContext).Assembly);
        queue = Resources.Load<SceneObject>("battle/Animations")!.Copy().Get<AbilityAnimationQueue>()!;
        var services = new IocContainer();
        services.RegisterSingleton(new PlayerSession(content: ShippedContent.Load()).Player);
        foreach (var animator in queue.Owner.AllInChildren<BattleAnimator>()) RegisterStandIns(animator.GetType(), services);
        services.Inject(queue);
    }

    public void Dispose() => world.Dispose();

    public static TheoryData<string> Reports => [.. ReportMethods.Select(method => method.ToString()!)];

    /// <summary>
    /// Property accessors carry the special-name flag and drop out. RemoveLast takes an entry away,
    /// so it could not pass a test that wants one pending.
    /// </summary>
    static IEnumerable<MethodInfo> ReportMethods => typeof(IAbilityAnimationQueue).GetMethods()
        .Where(method => !method.IsSpecialName && method.Name != nameof(IAbilityAnimationQueue.RemoveLast));

    [Theory]
    [MemberData(nameof(Reports))]
    public void EveryReportHasItsAnimator(string report)
    {
        var method = ReportMethods.Single(method => method.ToString() == report);
        method.Invoke(queue, [.. method.GetParameters().Select(parameter => Invent(parameter.ParameterType))]);
        Assert.NotEqual(0, queue.PendingAnimationsCount);
    }

    [Theory]
    [InlineData(1, false, 0)]
    [InlineData(2, false, 2)]
    [InlineData(2, true, 1)]
    public void ThePlayerIsToldWhenItIsHisTurnUnlessTheGamePlaysForHim(int turn, bool isAutomatic, int notices)
    {
        queue.IsAutoBattlerEnabled = isAutomatic;
        queue.EnqueueNewTurn(turn);
        Assert.Equal(notices, queue.PendingAnimationsCount);
    }

    [Fact]
    public void NothingIsForgottenBeforeItWasShown()
    {
        queue.ResetQueue();
        queue.EnqueueGameEnd(EndCondition.Defeat);
        // An empty queue may be reset, as above, but a pending game end forbids it. Once
        // RemoveLast has taken that entry, the last reset passes simply by not throwing.
        Assert.Throws<InvalidOperationException>(queue.ResetQueue);
        queue.RemoveLast();
        queue.ResetQueue();
    }

    /// <summary>
    /// Classes and structs are made without running a constructor, so their fields hold defaults.
    /// Strings and interfaces cannot be made that way and need their own branches.
    /// </summary>
    static object Invent(Type type) =>
        type == typeof(int) ? 7
        : type == typeof(string) ? "Marta"
        : type.IsInterface ? Pretend(type)
        : RuntimeHelpers.GetUninitializedObject(type);

    static object Pretend(Type service) => typeof(Stub).GetMethod(nameof(Stub.Of))!.MakeGenericMethod(service).Invoke(null, [Array.Empty<(string, object?)>()])!;

    static void RegisterStandIns(Type? animator, IocContainer services)
    {
        // GetFields does not return the private fields of base classes, so the loop climbs through
        // each BaseType.
        for (; animator is not null; animator = animator.BaseType)
        {
            foreach (var field in animator.GetFields(Private).Where(field => field.IsDefined(typeof(InjectAttribute))))
                if (services.GetSingleton(field.FieldType) is null)
                    services.RegisterSingleton(Invent(field.FieldType), field.FieldType, false);
        }
    }
}
