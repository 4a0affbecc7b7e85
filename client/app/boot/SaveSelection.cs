namespace Corvel;

using System.Globalization;

/// <summary>Reads the player once to see which save the game can go on from, before the session asks for it.</summary>
static class SaveSelection
{
    /// <summary>
    /// Puts the newest copy that can be read in the place of a save that cannot. Gives the save to go on from, which has no
    /// models for a new player.
    /// </summary>
    /// <exception cref="SaveException">No save can be read, a newer game wrote it, or the disk takes no copy in its place.</exception>
    public static (SavedGame Game, bool IsCopy) Choose(SaveFolder saves, ILoggingService log)
    {
        var copies = CopiesOf(saves);
        var (present, club, failure) = TryRead(saves.ReadAll, log);
        if (present is not null && (present.Models.Count > 0 || copies.Count == 0)) return (WithClub(present, club, saves, log), false);
        foreach (var copy in copies)
            if (TryRead(copy.Read, log) is ({ Models.Count: > 0 } game, var itsClub, _)) return (Take(game, itsClub, saves, log), true);
        throw new SaveException(SaveProblem.Unreadable, failure);
    }

    /// <summary>
    /// A save may be read and still not be whole, which shows when its player is made ready. Then the newest copy whose player can be
    /// takes its place. None where no copy is better: it is something else that fails, and nothing has been changed.
    /// </summary>
    public static SavedGame? Replace(SaveFolder saves, IContentManager content, long time, ILoggingService log)
    {
        foreach (var copy in CopiesOf(saves))
            if (TryRead(copy.Read, log) is ({ Models.Count: > 0 } game, var club, _) && CanBegin(game, content, time, log)) return Take(game, club, saves, log);
        return null;
    }

    /// <summary>The newest one first.</summary>
    static List<SaveCopy> CopiesOf(SaveFolder saves) =>
        [.. ((SaveCopy[])[saves.Previous, saves.Proven]).Where(copy => copy.Number > 0).OrderByDescending(copy => copy.Number)];

    static (SavedGame? Game, Guid Club, Exception? Failure) TryRead(Func<SavedGame> read, ILoggingService log)
    {
        try
        {
            var game = read();
            var club = game.Models.Count > 0 ? ((PlayerModel)ReadPlayer(game.Models[""], log).Primary).ClubId : Guid.Empty;
            foreach (var (id, data) in game.Models)
                if (long.TryParse(id, CultureInfo.InvariantCulture, out _)) ReadPart<IModel>(data);
            return (game, club, null);
        }
        catch (NewerDataException newer)
        {
            throw new SaveException(SaveProblem.Newer, newer);
        }
        catch (Exception exception)
        {
            log.Warn(() => $"A save cannot be read: {exception}");
            return (null, Guid.Empty, exception);
        }
    }

    static SavedGame Take(SavedGame copy, Guid club, SaveFolder saves, ILoggingService log)
    {
        Restore(copy, saves);
        return WithClub(copy, club, saves, log);
    }

    static void Restore(SavedGame game, SaveFolder saves)
    {
        try
        {
            saves.Restore(game);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            throw new SaveException(SaveProblem.Stuck, exception);
        }
    }

    /// <summary>Nobody loses an evening for a club: if it is damaged, it alone is taken from the newest copy that has it whole.</summary>
    static SavedGame WithClub(SavedGame game, Guid club, SaveFolder saves, ILoggingService log)
    {
        if (club == Guid.Empty || TryReadClub(() => game, $"{club}", log) is not null) return game;
        foreach (var copy in CopiesOf(saves))
        {
            if (TryReadClub(copy.Read, $"{club}", log) is not { } whole) continue;
            var mended = game with { Models = new Dictionary<string, byte[]>(game.Models) { [$"{club}"] = whole } };
            Restore(mended, saves);
            return mended;
        }
        return game;
    }

    static byte[]? TryReadClub(Func<SavedGame> read, string id, ILoggingService log)
    {
        try
        {
            var club = read().Models.GetValueOrDefault(id);
            if (club is not null) ReadPart<SharedModel>(club);
            return club;
        }
        catch (Exception exception)
        {
            log.Warn(() => $"The player's club cannot be read: {exception}");
            return null;
        }
    }

    /// <summary>
    /// What is saved apart from the player, such as a campaign on the moor, is opened long after the start: too late to take a
    /// copy. The game goes on without groups of players, which have other names.
    /// </summary>
    static void ReadPart<T>(byte[] data) where T : class => _ = new JsonSerializer().DeserializeWithType<T>(PayloadOf(data))
        ?? throw new InvalidDataException("The file is empty.");

    static GameManager ReadPlayer(byte[] data, ILoggingService log)
    {
        _ = PayloadOf(data);
        var game = (GameManager)new Game(disableAnalytics: true).CreateSession(new CommandPipelineCreateSessionContext(log, AppInfo.Version));
        game.SetPublicId(Guid.Empty);
        game.LoadModel(new LoadModelDescription { Type = ModelType.Primary, Data = data });
        return game;
    }

    /// <summary>A disk that loses a block gives zeros in its place. No save has any, and many a reader skips them.</summary>
    static byte[] PayloadOf(byte[] data)
    {
        if (data.Length == 0) throw new InvalidDataException("The file is empty.");
        var payload = ModelEnvelope.Load(data, null).Payload;
        if (new JsonSerializer().ExtractPayload(payload).Contains((byte)0)) throw new InvalidDataException("A part of the file is empty.");
        return payload;
    }

    /// <summary>Tries it in a session of its own, of which nothing is kept.</summary>
    static bool CanBegin(SavedGame save, IContentManager content, long time, ILoggingService log)
    {
        try
        {
            var game = ReadPlayer(save.Models[""], log);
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
