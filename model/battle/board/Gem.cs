/*
 * Holds the state of one board tile as a value: colour, two flags, a status, and references to a
 * name and an ability owner. Apart from the default value, gems come out of the private
 * constructor, which checks the colour and passes it on to the owner. The copying methods and
 * MergeWith hand over the same name object, so a gem keeps its identity while its state changes. A
 * copy has no effect on the board until GemGrid writes it back to a cell.
 */
namespace Corvel.Model.Battle.Match3;

/// <summary>
/// One tile of the gem board. A gem never changes: every new state is a copy that keeps its id. All copies share the
/// ability owner, and making a copy gives that owner the copy's colour.
/// </summary>
public readonly struct Gem : IAttackEntity, IEquatable<Gem>
{
    /// <summary>
    /// Shared by reference among the copies of a gem, so an id made through one copy is also the id
    /// of the others.
    /// </summary>
    readonly Name? _name;
    readonly byte _faction;
    readonly bool _isActivated;
    readonly bool _isRemoved;
    readonly byte _status;
    readonly GemAbilityOwner? _abilityOwner;

    public Gem(FactionColor faction) : this(new Name(null), faction, false, false, EmpoweredOrCrackedStatus.None, null)
    {
    }

    /// <summary>
    /// A null localId leaves the gem without a name object, so LocalId stays null and no id is made
    /// later. The constructor that takes only a colour passes an empty name object instead, which
    /// makes its id on demand.
    /// </summary>
    public Gem(
        string? localId,
        FactionColor faction,
        bool isActivated,
        bool isRemoved,
        EmpoweredOrCrackedStatus empoweredOrCrackedStatus,
        GemAbilityOwner? gemAbilityOwner)
        : this(localId is null ? null : new Name(localId), faction, isActivated, isRemoved, empoweredOrCrackedStatus, gemAbilityOwner)
    {
    }

    Gem(
        Name? name,
        FactionColor faction,
        bool isActivated,
        bool isRemoved,
        EmpoweredOrCrackedStatus empoweredOrCrackedStatus,
        GemAbilityOwner? gemAbilityOwner)
    {
        // The cast to uint turns a negative number into a huge one, so a single comparison catches
        // both ends: -1 becomes 4294967295 and goes to the full check, while valid colours skip
        // it.
        if ((uint)faction > (uint)FactionColor.D) faction.ThrowIfNotDefined("");
        _name = name;
        _faction = (byte)faction;
        _isActivated = isActivated;
        _isRemoved = isRemoved;
        _status = (byte)empoweredOrCrackedStatus;
        _abilityOwner = gemAbilityOwner;
        // This writes to the shared owner, so merely making a recoloured copy changes the owner
        // that older copies see, even if the copy is never put on the board.
        gemAbilityOwner?.SetFaction(faction);
    }

    /// <summary>Null only in the default gem.</summary>
    public string? LocalId => _name?.Id;

    public FactionColor Faction => (FactionColor)_faction;

    public bool IsActivated => _isActivated;

    /// <summary>The gem was matched in the current cascade and waits for the board to close its gaps.</summary>
    public bool IsRemoved => _isRemoved;

    public bool IsEmpowered => Status == EmpoweredOrCrackedStatus.Empowered;

    public bool IsCracked => Status == EmpoweredOrCrackedStatus.Cracked;

    public IBattleEntity? GemAbilityOwner => _abilityOwner;

    public bool IsAbilityOwner => _abilityOwner is not null;

    EmpoweredOrCrackedStatus Status => (EmpoweredOrCrackedStatus)_status;

    /// <summary>Makes one gem for each colour number.</summary>
    public static Gem[] FromRawColors(int[] rawColorInfo, bool[]? isActivatedInfo)
    {
        rawColorInfo.ThrowIfNull(nameof(rawColorInfo));
        // Without flags no gem is activated; with them there must be exactly one for each colour,
        // as both arrays are read with the same index.
        if (isActivatedInfo is not null && isActivatedInfo.Length != rawColorInfo.Length)
        {
            throw new ArgumentException(
                $"{isActivatedInfo.Length} != {rawColorInfo.Length}, {nameof(isActivatedInfo)} must be the same length as "
                + $"{nameof(rawColorInfo)} ");
        }
        var gems = new Gem[rawColorInfo.Length];
        for (var i = 0; i < gems.Length; i++)
        {
            var gem = new Gem((FactionColor)rawColorInfo[i]);
            gems[i] = isActivatedInfo is not null && isActivatedInfo[i] ? gem.CopyAsActivated() : gem;
        }
        return gems;
    }

    public Gem CopyWithFactionChange(FactionColor newFaction) =>
        new(_name, newFaction, IsActivated, IsRemoved, Status, _abilityOwner);

    public Gem CopyAsActivated() => new(_name, Faction, true, IsRemoved, Status, _abilityOwner);

    public Gem CopyAsRemoved() => new(_name, Faction, IsActivated, true, Status, _abilityOwner);

    public Gem CopyAsEmpowered() =>
        new(_name, Faction, IsActivated, IsRemoved, EmpoweredOrCrackedStatus.Empowered, _abilityOwner);

    public Gem CopyAsCracked() => new(_name, Faction, IsActivated, IsRemoved, EmpoweredOrCrackedStatus.Cracked, _abilityOwner);

    public Gem CopyAsNewAbilityOwner(string gemDefinitionName)
    {
        if (IsAbilityOwner)
        {
            throw new InvalidOperationException(
                "Cannot copy a Gem as new ability owner, if the Gem already is an ability owner!");
        }
        return new Gem(_name, Faction, IsActivated, IsRemoved, Status, new GemAbilityOwner(gemDefinitionName));
    }

    /// <summary>Folds a newer state of the same gem into this one, as the screen does that shows it.</summary>
    public Gem MergeWith(Gem preferred)
    {
        // Comparing the ids makes them where nobody has asked for them yet. Gems that share a name
        // object get the same id and pass.
        if (LocalId != preferred.LocalId)
        {
            throw new InvalidOperationException(
                $"Cannot merge two Gems with different LocalIds: {LocalId} and {preferred.LocalId}");
        }
        if (_abilityOwner is not null && preferred._abilityOwner is not null && _abilityOwner != preferred._abilityOwner)
        {
            throw new InvalidOperationException("Cannot merge two gems with different ability owners: "
                + $"{_abilityOwner.LocalId} and {preferred._abilityOwner.LocalId}");
        }
        // Flags only accumulate here, so a merge can't undo an activation or a removal. The newer
        // status wins unless it is None: empowered merged with None stays empowered, empowered
        // merged with cracked becomes cracked. The newer colour is always taken and also given to
        // the owner that is kept.
        return new Gem(
            _name,
            preferred.Faction,
            IsActivated || preferred.IsActivated,
            IsRemoved || preferred.IsRemoved,
            preferred.Status == EmpoweredOrCrackedStatus.None ? Status : preferred.Status,
            preferred._abilityOwner ?? _abilityOwner);
    }

    /// <summary>The id is not compared.</summary>
    public bool Equals(Gem other) =>
        _faction == other._faction && _isActivated == other._isActivated && _isRemoved == other._isRemoved
        && _status == other._status && ReferenceEquals(_abilityOwner, other._abilityOwner);

    public override bool Equals(object? obj) => obj is Gem other && Equals(other);

    /// <summary>
    /// Leaves out the owner, which Equals does compare. Equal gems still get equal hashes, and gems
    /// that differ only in their owner merely collide.
    /// </summary>
    public override int GetHashCode() => HashCode.Combine(_faction, _isActivated, _isRemoved, _status);

    public static bool operator ==(Gem left, Gem right) => left.Equals(right);

    public static bool operator !=(Gem left, Gem right) => !left.Equals(right);

    public override string ToString() =>
        $"LocalId = {LocalId}, Color = {Faction}, IsActivated = {IsActivated}, IsRemoved = {IsRemoved}, "
        + $"IsEmpowered = {IsEmpowered}, IsCracked = {IsCracked}, IsAbilityOwner = {IsAbilityOwner}";

    /// <summary>Most gems are gone before anybody asks for their id, so it is made for the first who does.</summary>
    sealed class Name(string? id)
    {
        /// <summary>
        /// The constructor parameter serves as the field that keeps the id. The first read fills
        /// it, and later reads through any copy of the gem return the same text.
        /// </summary>
        public string Id => id ??= LocalIds.New("Gem");
    }
}
