namespace Corvel.Tests;

using System.Reflection;

/// <summary>
/// The game services as a test sees them: nothing leaves the process, every call is noted in order, and a test decides the
/// answers that matter to it.
/// </summary>
public sealed class FakeGameServices : ICommandExecutionContext2, ISaveContext
{
    public List<ServiceCall> Calls { get; } = [];

    /// <summary>What a service answers, by service and operation such as "InboxService.GetPayload".</summary>
    public Dictionary<string, Func<object?[], object?>> Answers { get; } = [];

    /// <summary>Every model saved, by id; the player has the empty id.</summary>
    public Dictionary<string, byte[]> Saved { get; } = [];

    public FakeLog Log { get; } = new();

    public long Sequence { get; set; }

    public long Time { get; set; }

    public ILoggingService LoggingService => Log;

    public IAnalyticService AnalyticService { get; }

    public IBrokerService BrokerService { get; }

    public IContentService ContentService { get; }

    public IDiscoveryService DiscoveryService { get; }

    public IIapService IapService { get; }

    public IInboxService InboxService { get; }

    public IWalletService WalletService { get; }

    public ISupportService? SupportService { get; }

    public ISharedModelService SharedModelService { get; }

    public ICommunicationService CommunicationService { get; }

    public ILeaderboardService LeaderboardService { get; }

    public ISegmentationService? SegmentationService { get; }

    public IModerationService ModerationService { get; }

    public FakeGameServices()
    {
        AnalyticService = Record<IAnalyticService>();
        BrokerService = Record<IBrokerService>();
        ContentService = Record<IContentService>();
        DiscoveryService = Record<IDiscoveryService>();
        IapService = Record<IIapService>();
        InboxService = Record<IInboxService>();
        WalletService = Record<IWalletService>();
        SupportService = Record<ISupportService>();
        SharedModelService = Record<ISharedModelService>();
        CommunicationService = Record<ICommunicationService>();
        LeaderboardService = Record<ILeaderboardService>();
        SegmentationService = Record<ISegmentationService>();
        ModerationService = Record<IModerationService>();
    }

    public void SaveModel(byte[] data) => SaveModel("", data);

    public void SaveModel(string id, byte[] data) => Saved[id] = data;

    /// <summary>The arguments of each call of one operation, such as "InboxService.Send".</summary>
    public List<object?[]> CallsOf(string operation) =>
        Calls.Where(call => call.Operation == operation).Select(call => call.Arguments).ToList();

    T Record<T>() where T : class
    {
        var service = DispatchProxy.Create<T, RecordingService>();
        ((RecordingService)(object)service).Initialize(typeof(T).Name[1..], this);
        return service;
    }

    /// <summary>Stands in for any one service.</summary>
    public class RecordingService : DispatchProxy
    {
        string name = "";
        FakeGameServices services = null!;

        internal void Initialize(string name, FakeGameServices services) => (this.name, this.services) = (name, services);

        protected override object? Invoke(MethodInfo? method, object?[]? arguments)
        {
            var isProperty = method!.IsSpecialName;
            var operation = $"{name}.{(isProperty ? method.Name[4..] : method.Name)}";
            if (!isProperty) services.Calls.Add(new ServiceCall(operation, arguments!));
            if (services.Answers.TryGetValue(operation, out var answer)) return answer(arguments!);
            var type = method.ReturnType;
            return type.IsValueType && type != typeof(void) ? Activator.CreateInstance(type) : null;
        }
    }
}

public sealed record ServiceCall(string Operation, object?[] Arguments);
