/*
 * Keeps a table of ids, each with a running number, its listeners and the messages said there; an
 * id may stand for a model, a channel or both. A command passes through Execute, which runs it on
 * the service's own copy, then on the copy kept for each listener, and pushes it to that
 * listener's device. Messages pass through Publish, are kept, and can be had again with Repeat.
 * Nothing here takes a lock, so calls must not overlap.
 */
namespace Corvel.Service;

/// <summary>
/// What players share: models, whose commands run on every copy in one order, and channels of messages. The service holds
/// a copy of each model itself, from which latecomers get theirs.
/// </summary>
sealed class ServiceSharedModels
{
    readonly GameService service;
    readonly ServicePlayerServices ownServices;
    readonly SharedModelManager originals;
    readonly Dictionary<Guid, SharedThing> things = [];
    readonly Queue<Action> open = [];
    /// <summary>
    /// Also tells Publish that a shared command is at work, whose messages need no listening
    /// speaker.
    /// </summary>
    bool running;

    public ServiceSharedModels(GameService service)
    {
        this.service = service;
        ownServices = new(service, null);
        // This game is needed for its shared model manager alone; it belongs to no player, hence
        // the empty id and the services without one.
        var game = (GameManager)service.Game.CreateSession(new ServiceSessionContext(Guid.Empty, ownServices.Log));
        game.LoadModel(new LoadModelDescription { Type = ModelType.Primary, Data = Array.Empty<byte>() });
        originals = (SharedModelManager)game.CreateSharedModelManager();
    }

    long Now => service.Clock.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>
    /// An id without a loaded model gets null, so that Recall brings back its number and messages
    /// but loads nothing. Listeners are left out.
    /// </summary>
    public List<ServiceMemory.SharedThing> Remember() =>
        [.. things.Select(thing => new ServiceMemory.SharedThing(thing.Key, thing.Value.Sequence, originals.IsLoaded(thing.Key) ? originals.GetData(thing.Key) : null, thing.Value.Messages))];

    public void Recall(IEnumerable<ServiceMemory.SharedThing> known)
    {
        foreach (var thing in known)
        {
            // Numbers go on from the remembered one, and nobody listens until they load or
            // subscribe again.
            things[thing.Id] = new() { Sequence = thing.Sequence, Messages = thing.Messages };
            if (thing.Model is not null) originals.LoadModel(thing.Id, thing.Model);
        }
    }

    /// <summary>None before the player has loaded it.</summary>
    public T? Find<T>(Guid id) where T : SharedModel => originals.IsLoaded(id) ? originals.GetModel<T>(id) : null;

    public Guid Create(ServicePlayer player, byte[] data)
    {
        var id = Guid.NewGuid();
        originals.LoadModel(id, data);
        Load(player, id);
        return id;
    }

    public void Load(ServicePlayer player, Guid id)
    {
        if (!originals.IsLoaded(id))
        {
            player.Push(PlatformCommand.LoadSharedModel, message => message.Write(id));
            return;
        }
        // The data holds what the commands so far have made of the model, and the player listens
        // from here on, so the next command fits onto it.
        var data = originals.GetData(id);
        if (!player.Game.SharedModelManager.IsLoaded(id)) player.Game.SharedModelManager.LoadModel(id, data);
        ThingOf(id).Subscribers.Add(player);
        player.Push(PlatformCommand.LoadSharedModel, message => message.Write(id).Write(data));
    }

    public void Unload(ServicePlayer player, Guid id)
    {
        player.Game.SharedModelManager.UnloadModel(id);
        Unsubscribe(player, id);
    }

    public void Execute(Guid id, Guid senderId, byte[] payload) => InOrder(() =>
    {
        var (thing, time) = (ThingOf(id), Now);
        // Taken when the step's turn comes, not when it was queued. Messages draw on the same
        // counter: after command 8 the next message is 9.
        var sequence = ++thing.Sequence;
        if (!originals.IsLoaded(id)) return;
        Execute(originals, ownServices);
        // Walks a snapshot, so that a listener added by a command does not break the loop.
        foreach (var player in thing.Subscribers.ToArray())
        {
            Execute(player.Game.SharedModelManager, player.Services);
            player.Push(PlatformCommand.SharedCommand, message => message
                .Write(sequence).Write(0L).Write(id).Write(senderId).Write(payload).Write(time));
        }

        void Execute(SharedModelManager manager, ServicePlayerServices services)
        {
            // Lends the services this command's number and time, the same for every copy, and then
            // hands back what they held before.
            var outer = (services.Sequence, services.Time);
            (services.Sequence, services.Time) = (sequence, time);
            manager.ExecuteCommand(id, senderId, payload, services);
            (services.Sequence, services.Time) = outer;
        }
    });

    /// <summary>A new session has heard nothing yet.</summary>
    public void Forget(ServicePlayer player)
    {
        foreach (var thing in things.Values) thing.Subscribers.Remove(player);
    }

    /// <summary>Only members hear what is said in their club.</summary>
    public void Subscribe(ServicePlayer player, Guid id, long requestId)
    {
        var thing = ThingOf(id);
        // A channel that no loaded club claims is open to everybody. Who is not a member gets the
        // unsubscribe message instead of an answer to the request.
        if (FindClub(id) is { } club && !club.HasMember(player.PublicId))
        {
            Unsubscribe(player, id);
            return;
        }
        thing.Subscribers.Add(player);
        player.Push(PlatformCommand.SubscribeBroker, message => message.Write(id).Write(thing.Sequence).Write(requestId));
    }

    public void Unsubscribe(ServicePlayer player, Guid id)
    {
        ThingOf(id).Subscribers.Remove(player);
        player.Push(PlatformCommand.UnsubscribeBroker, message => message.Write(id));
    }

    /// <summary>Only who listens may speak. What shared commands say comes from the service itself.</summary>
    public void Publish(ServicePlayer? speaker, Guid id, Guid senderId, byte[] payload)
    {
        var thing = ThingOf(id);
        if (!running && speaker is not null && !thing.Subscribers.Contains(speaker))
        {
            service.Tell($"{service.NameOf(speaker)} speaks on a channel without listening to it. Nobody hears that.");
            return;
        }
        thing.Messages.Add(new(++thing.Sequence, senderId, payload));
        foreach (var player in thing.Subscribers)
            Deliver(player, id, thing.Messages[^1]);
    }

    public void Repeat(ServicePlayer player, Guid id, long from, long to)
    {
        // Without the first number, with the last: from 3 to 6 gives 4, 5 and 6, less those that
        // commands took.
        foreach (var message in ThingOf(id).Messages.Where(message => message.Sequence > from && message.Sequence <= to))
            Deliver(player, id, message);
    }

    void Deliver(ServicePlayer player, Guid id, ServiceMemory.Message message) =>
        player.Push(PlatformCommand.SharedMessage, frame => frame
            .Write(message.Sequence).Write(0L).Write(id).Write(message.SenderId).Write(message.Payload));

    /// <summary>
    /// Looks through the loaded models for the club that names this channel as its own; the
    /// channel's id need not be the model's.
    /// </summary>
    IGuildSharedModel? FindClub(Guid channel) => things.Keys
        .Where(originals.IsLoaded).Select(originals.GetModel).OfType<IGuildSharedModel>().FirstOrDefault(club => club.ChatBrokerId == channel);

    SharedThing ThingOf(Guid id) => things.TryGetValue(id, out var thing) ? thing : things[id] = new();

    /// <summary>A shared command may send others; they come after it on every copy.</summary>
    void InOrder(Action step)
    {
        // If A sends B while it runs, B is queued and this call returns at once; the outer loop
        // runs B when A has reached every copy.
        open.Enqueue(step);
        if (running) return;
        running = true;
        try
        {
            while (open.TryDequeue(out var next))
                next();
        }
        finally
        {
            // If a step throws, the steps behind it stay queued and run first at the next call.
            running = false;
        }
    }

    sealed class SharedThing
    {
        public long Sequence;
        public HashSet<ServicePlayer> Subscribers { get; } = [];
        public List<ServiceMemory.Message> Messages { get; init; } = [];
    }
}
