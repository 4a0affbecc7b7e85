namespace Corvel;

using System.Globalization;

/// <summary>Reads the player once to see which save the game can go on from, before the session asks for it.</summary>
static class SaveSelection
{
    /// <summary>
    /// Puts the newest copy that can be read in the place of a save that cannot. Gives the save to go on from, which has no
    /// models for a new player.
    /// </summary>
    /// <exception cref="SaveException">No save can be read, or a newer game wrote it.</exception>
    public static (SavedGame Game, bool IsCopy) Choose(SaveFolder saves, ILoggingService log)
    {
        var copies = ((SaveCopy[])[saves.Previous, saves.Proven]).Where(copy => copy.Number > 0).OrderByDescending(copy => copy.Number).ToList();
        var (present, failure) = TryRead(saves.ReadAll, log);
        if (present is not null && (present.Models.Count > 0 || copies.Count == 0)) return (present, false);
        foreach (var copy in copies)
        {
            if (TryRead(copy.Read, log) is not ({ Models.Count: > 0 } game, _)) continue;
            saves.Restore(game);
            return (game, true);
        }
        throw new SaveException(SaveProblem.Unreadable, failure);
    }

    static (SavedGame? Game, Exception? Failure) TryRead(Func<SavedGame> read, ILoggingService log)
    {
        try
        {
            var game = read();
            if (game.Models.Count > 0) ReadPlayer(game.Models[""], log);
            foreach (var (id, data) in game.Models)
                if (long.TryParse(id, CultureInfo.InvariantCulture, out _)) ReadPart(data);
            return (game, null);
        }
        catch (NewerDataException newer)
        {
            throw new SaveException(SaveProblem.Newer, newer);
        }
        catch (Exception exception)
        {
            log.Warn(() => $"A save cannot be read: {exception}");
            return (null, exception);
        }
    }

    /// <summary>
    /// What is saved apart from the player, such as a campaign on the moor, is opened long after the start: too late to take a
    /// copy. Clubs have other names, and the game goes on without them.
    /// </summary>
    static void ReadPart(byte[] data) => _ = new JsonSerializer().DeserializeWithType<IModel>(ModelEnvelope.Load(data, null).Payload)
        ?? throw new InvalidDataException("The file is empty.");

    static void ReadPlayer(byte[] data, ILoggingService log)
    {
        if (data.Length == 0) throw new InvalidDataException("The file is empty.");
        var game = (GameManager)new Game(disableAnalytics: true).CreateSession(new CommandPipelineCreateSessionContext(log, AppInfo.Version));
        game.SetPublicId(Guid.Empty);
        game.LoadModel(new LoadModelDescription { Type = ModelType.Primary, Data = data });
    }
}
