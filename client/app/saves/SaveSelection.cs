namespace Corvel;

using System.Diagnostics;

/// <summary>What a session begins with.</summary>
/// <param name="Game">Without models for a new player.</param>
/// <param name="IsCopy">It is older than what the player had.</param>
/// <param name="OlderBooks">The campaigns on the moor that came from a copy alone, by the ids of their models.</param>
/// <param name="LostBooks">Those that no copy has.</param>
sealed record ChosenSave(SavedGame Game, bool IsCopy, IReadOnlyList<long> OlderBooks, IReadOnlyList<long> LostBooks);

/// <summary>Reads the player once to see which save the game can go on from, before the session asks for it.</summary>
static class SaveSelection
{
    /// <summary>The title page is there meanwhile.</summary>
    static readonly TimeSpan LongestHold = TimeSpan.FromSeconds(10);

    /// <summary>Puts the newest copy that can be read in the place of a save that cannot.</summary>
    /// <param name="token">Of the session: once another one reads the save, this one changes nothing.</param>
    /// <exception cref="SaveException">No save can be read, a newer game wrote it, or the disk takes no copy in its place.</exception>
    public static ChosenSave Choose(SaveFolder saves, ILoggingService log, CancellationToken token = default)
    {
        var copies = saves.Copies.Present;
        var (present, session, failure) = TryRead(saves.ReadGiven, log);
        // Whoever has a file of it open lets go again: it is whole, and any copy is older.
        var waited = Stopwatch.StartNew();
        while ((Disk.IsHeld(failure) || present is { KeptBack.Count: > 0 }) && waited.Elapsed < LongestHold && !token.IsCancellationRequested)
            (present, session, failure) = TryRead(saves.ReadGiven, log);
        token.ThrowIfCancellationRequested();
        if (present is not null && (present.Models.Count > 0 || copies.Count == 0)) return Mend(present, session, isCopy: false);
        foreach (var copy in copies)
            if (TryRead(copy.Read, log) is ({ Models.Count: > 0 } game, var itsSession, _)) return Mend(game, itsSession, isCopy: true);
        throw new SaveException(SaveProblem.Unreadable, failure);

        ChosenSave Mend(SavedGame game, GameManager? session, bool isCopy)
        {
            var parts = new SaveParts(game, copies, log);
            if (session is not null) parts.Check(session);
            // The frame in which a new player comes has no time for what the runtime first makes of their code.
            else Practise(log);
            if (parts.Found.Count > 0)
                game = game with { Models = new Dictionary<string, byte[]>([.. game.Models.ExceptBy(parts.Found.Keys, model => model.Key), .. parts.Found]) };
            // What the disk keeps back may be whole: it must not lie where something new is written.
            if (isCopy || game.KeptBack.Count > 0 || parts.Found.Count > 0) Restore(game, saves);
            return new(game, isCopy, parts.OlderBooks, parts.LostBooks);
        }
    }

    /// <summary>
    /// A save may be read and still not be whole, which shows when its player is made ready. Then the newest copy whose player can be
    /// takes its place. None where no copy is better: it is something else that fails, and nothing has been changed.
    /// </summary>
    public static SavedGame? Replace(SaveFolder saves, IContentManager content, long time, ILoggingService log)
    {
        foreach (var copy in saves.Copies.Present)
        {
            if (TryRead(copy.Read, log) is not ({ Models.Count: > 0 } game, _, _) || !CanBegin(game, content, time, log)) continue;
            Restore(game, saves);
            return game;
        }
        return null;
    }

    public static GameManager ReadPlayer(SavedGame save, ILoggingService log)
    {
        var data = save.Models[""];
        _ = PayloadOf(data);
        return Load(data, log);
    }

    /// <param name="data">Empty for a new player.</param>
    static GameManager Load(byte[] data, ILoggingService log)
    {
        var game = (GameManager)new Game(disableAnalytics: true).CreateSession(new CommandPipelineCreateSessionContext(log, AppInfo.Version));
        game.SetPublicId(Guid.Empty);
        game.LoadModel(new LoadModelDescription { Type = ModelType.Primary, Data = data });
        return game;
    }

    /// <summary>Writes a new player once for nobody: the runtime makes much of the code for that only then, and frames have no time for it.</summary>
    public static void Practise(ILoggingService log) => Load([], log);

    /// <summary>A disk that loses a block gives zeros in its place. No save has any, and many a reader skips them.</summary>
    public static byte[] PayloadOf(byte[] data)
    {
        if (data.Length == 0) throw new InvalidDataException("The file is empty.");
        var payload = ModelEnvelope.Load(data, null).Payload;
        if (new JsonSerializer().ExtractPayload(payload).Contains((byte)0)) throw new InvalidDataException("A part of the file is empty.");
        return payload;
    }

    static (SavedGame? Game, GameManager? Session, Exception? Failure) TryRead(Func<SavedGame> read, ILoggingService log)
    {
        try
        {
            var game = read();
            return (game, game is { Models.Count: 0, KeptBack: [] } ? null : ReadPlayer(game, log), null);
        }
        catch (NewerDataException newer)
        {
            throw new SaveException(SaveProblem.Newer, newer);
        }
        catch (Exception exception)
        {
            log.Warn(() => $"A save cannot be read: {exception}");
            return (null, null, exception);
        }
    }

    static void Restore(SavedGame game, SaveFolder saves)
    {
        try
        {
            saves.Restore(game);
        }
        catch (Exception exception) when (Disk.IsRefusal(exception))
        {
            throw new SaveException(SaveProblem.Stuck, exception);
        }
    }

    /// <summary>Tries it in a session of its own, of which nothing is kept.</summary>
    static bool CanBegin(SavedGame save, IContentManager content, long time, ILoggingService log)
    {
        try
        {
            var game = ReadPlayer(save, log);
            game.ModelManager.AddFilter(new LentContent(content));
            var services = PlexaCommandExecutionContext.CreateDefault("", PlexaContentService.Instance, offline: false, enableModelCaching: false);
            services.Time = time;
            var player = (PlayerModel)game.Primary;
            game.ExecuteCommand(services, new InitializePlayerCommand(player));
            game.ExecuteCommand(services, new InitializeInventoryItemsCommand(player));
            return true;
        }
        catch (Exception exception)
        {
            log.Warn(() => $"The game cannot begin with a copy: {exception}");
            return false;
        }
    }

    sealed class LentContent(IContentManager content) : IModelManagerFilter
    {
        IModelCommand IModelManagerFilter.FilterModelCommand(IModelCommand command, ModelCommandContext context, IPrimaryModel primaryModel)
        {
            context.ContentManager = content;
            return command;
        }
    }
}
