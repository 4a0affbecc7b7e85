namespace Corvel;

using System.Globalization;

/// <summary>
/// What is saved apart from the player: the club, and the books of the moor, which are opened long after the start. Nobody loses an
/// evening for one of them: if its file is damaged or gone, it alone is taken from the newest copy that has it whole.
/// </summary>
sealed class SaveParts(SavedGame save, IReadOnlyList<SaveCopy> copies, ILoggingService log)
{
    readonly Dictionary<string, byte[]> _found = [];
    readonly List<long> _olderBooks = [], _lostBooks = [];

    /// <summary>What copies have in the place of what is damaged.</summary>
    public IReadOnlyDictionary<string, byte[]> Found => _found;

    /// <inheritdoc cref="ChosenSave.OlderBooks" />
    public IReadOnlyList<long> OlderBooks => _olderBooks;

    /// <inheritdoc cref="ChosenSave.LostBooks" />
    public IReadOnlyList<long> LostBooks => _lostBooks;

    /// <param name="session">In which the player has been read. Nothing of it is kept.</param>
    /// <exception cref="SaveException">The game cannot begin without one of them.</exception>
    public void Check(GameManager session)
    {
        var player = (PlayerModel)session.Primary;
        if (player.ClubId is var club && club != Guid.Empty) CheckClub($"{club}");
        if (player.AdventureModel is not { } moor) return;
        foreach (var book in moor.CampaignProgress.Values) CheckBook(session, book.RefId, static _ => true);
        // All fairs use the same file.
        if (moor.EventCampaignContainer is { } fair)
            CheckBook(session, fair.RefId, copy => SaveSelection.ReadPlayer(copy, log).Primary is PlayerModel { AdventureModel: { } then } && then.CurrentEventCampaignId == moor.CurrentEventCampaignId);
    }

    /// <summary>A club without a file counts as gone, and the player would be out of it for good. Where the disk has one, the game waits for it.</summary>
    void CheckClub(string name)
    {
        if (!HasClub(save, name) && !Find(name, copy => HasClub(copy, name)) && save.KeptBack.Contains(name))
            throw new SaveException(SaveProblem.Unreadable, new IOException("The disk does not give the club."));
    }

    /// <summary>It has to go with the player of today, also when it is older.</summary>
    void CheckBook(GameManager session, long id, Func<SavedGame, bool> isTheSame)
    {
        if (HasBook(save, session, id)) return;
        var isFound = Find(Name(id), copy => isTheSame(copy) && HasBook(copy, SaveSelection.ReadPlayer(save, log), id));
        (isFound ? _olderBooks : _lostBooks).Add(id);
    }

    bool Find(string name, Func<SavedGame, bool> hasIt)
    {
        foreach (var copy in copies)
        {
            SavedGame? game = null;
            if (!Try(() => hasIt(game = copy.Read()))) continue;
            _found[name] = game!.Models[name];
            return true;
        }
        return false;
    }

    bool HasClub(SavedGame game, string name) =>
        Try(() => new JsonSerializer().DeserializeWithType<SharedModel>(SaveSelection.PayloadOf(game.Models[name])) is not null);

    bool HasBook(SavedGame game, GameManager session, long id) => Try(() =>
    {
        var data = game.Models[Name(id)];
        _ = SaveSelection.PayloadOf(data);
        session.LoadModel(new LoadModelDescription { Id = Name(id), Type = ModelType.Private, Data = data });
        return true;
    });

    bool Try(Func<bool> look)
    {
        try
        {
            return look();
        }
        catch (NewerDataException newer)
        {
            throw new SaveException(SaveProblem.Newer, newer);
        }
        catch (Exception exception)
        {
            log.Warn(() => $"A part of a save cannot be read: {exception}");
            return false;
        }
    }

    static string Name(long id) => id.ToString(CultureInfo.InvariantCulture);
}
