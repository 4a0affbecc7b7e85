/*
 * Builds the projectiles of a cascade in one list that is used again for the next. CreateCascade
 * takes the ordinary matches first and the extra ones after them, and sends each to AddGemByGem or
 * AddBigProjectile. Both create the projectile before its damage, since Load writes the projectile
 * into the attack contexts of the team's damage, applies the filters and keeps a copy of the
 * outcome. Like neighbours in a small match share that copy instead of loading their own.
 */
namespace Corvel.Model.Battle.Damage;

/// <summary>
/// Turns the matches of a cascade into projectiles. Small matches send up each gem by itself, big ones a single projectile
/// that sweeps its row or pierces its columns; each carries the damage of the whole team.
/// </summary>
public sealed class GemProjectileCreator
{
    /// <summary>
    /// A match of 3 goes up gem by gem, one of 4 as a single projectile.
    /// </summary>
    const int SmallestBigMatch = 4;

    readonly IReadWriteBattleTeam _battleTeam;
    readonly int _gridColumns;
    readonly ICombatMultiplierProvider _combatMultiplierProvider;
    readonly IDamageFilterCollection _damageFilters;
    /// <summary>
    /// Handed out inside the cascade, so clearing it for the next one also empties the earlier
    /// result. While a cascade is built, HasGemLeft searches it for gems already sent up.
    /// </summary>
    readonly List<GemProjectile> _projectiles = [];

    public GemProjectileCreator(
        IReadWriteBattleTeam battleTeam,
        int gridColumns,
        ICombatMultiplierProvider combatMultiplierProvider,
        IDamageFilterCollection damageFilters)
    {
        battleTeam.ThrowIfNull(nameof(battleTeam));
        gridColumns.ThrowIfNotPositive(nameof(gridColumns));
        combatMultiplierProvider.ThrowIfNull(nameof(combatMultiplierProvider));
        _battleTeam = battleTeam;
        _gridColumns = gridColumns;
        _combatMultiplierProvider = combatMultiplierProvider;
        _damageFilters = damageFilters;
    }

    /// <summary>The result holds until the next cascade.</summary>
    /// <param name="cascadeNumber">1 for the cascade of the swap itself.</param>
    public GemProjectileCascade CreateCascade(
        GemCascade gemCascade, int cascadeNumber, IEnvironmentContext environmentContext)
    {
        if (gemCascade == default) throw new ArgumentException("Value may not be default", nameof(gemCascade));
        cascadeNumber.ThrowIfNotPositive("");

        _projectiles.Clear();
        // Only small and extra matches advance the index: sizes 3, 4 and 3 in a row get 0, 1 and
        // 1.
        var matchIndex = 0;
        for (var i = 0; i < gemCascade.Matches.Count; i++)
        {
            var match = gemCascade.Matches[i];
            if (match.MatchSize < SmallestBigMatch)
                AddGemByGem(match, matchIndex++, environmentContext);
            else
                AddBigProjectile(match, matchIndex, environmentContext); // shares its index with the next match
        }
        // Extra matches go gem by gem whatever their size. They come last, so a gem that a small
        // match has already sent up is skipped here.
        for (var i = 0; i < gemCascade.ExtraMatches.Count; i++)
            AddGemByGem(gemCascade.ExtraMatches[i], matchIndex++, environmentContext);
        // The provider gives only the bonus: 0.5 from it becomes a multiplier of 1.5, and 0 leaves
        // 1.
        return new GemProjectileCascade(_projectiles, 1 + _combatMultiplierProvider.GetCascadeMultiplier(cascadeNumber));
    }

    void AddGemByGem(MatchMetadata match, int matchIndex, IEnvironmentContext environmentContext)
    {
        // The last projectile added, not the last gem seen. Only direct neighbours are compared:
        // plain, plain, empowered needs two loads, but plain, empowered, plain needs three.
        GemProjectile? last = null;
        foreach (ref readonly var entry in match.MatchedGems.Entries)
        {
            if (HasGemLeft(entry.Key)) continue;
            var gem = entry.Value;
            var projectile = new SingleGemProjectile(
                new BoundingBox(entry.Key, 1, 1), gem.Faction, matchIndex, gem.GemAbilityOwner?.LocalId, gem.IsEmpowered, gem.IsCracked);
            if (last is not null && HitsLike(last, projectile))
                projectile.SetDamage(last.Damage!);
            else
                Load(projectile, match, environmentContext);
            _projectiles.Add(projectile);
            last = projectile;
        }
    }

    /// <summary>Most gems of a match are alike, and the team need not work out its damage for each.</summary>
    static bool HitsLike(GemProjectile projectile, GemProjectile other) =>
        projectile.Faction == other.Faction && projectile.EmpoweredOrCrackedStatus == other.EmpoweredOrCrackedStatus;

    void AddBigProjectile(MatchMetadata match, int matchIndex, IEnvironmentContext environmentContext)
    {
        // The shape of the match sets the box. A horizontal match covers its whole row, so with 6
        // columns one in row 2 gets row 2, columns 0 to 5. An overlapping match takes its rows
        // from the vertical arm and its columns from the horizontal one: columns 2 to 4 give a
        // width of 4 - 2 + 1 = 3.
        var special = SpecialGems.Of(match);
        GemProjectile projectile = match.MatchType switch
        {
            MatchType.Horizontal => new SweepingGemProjectile(
                new BoundingBox(match.HorizontalStartPoint.Row, 0, 1, _gridColumns),
                match.MatchColor,
                match.MatchSize,
                matchIndex,
                special.AbilityOwnerLocalIds,
                special.Empowered,
                special.Cracked),
            MatchType.Vertical => CreatePiercing(
                match, matchIndex, special, new BoundingBox(match.VerticalStartPoint, match.MatchSize, 1)),
            MatchType.Overlapping => CreatePiercing(match, matchIndex, special, new BoundingBox(
                match.VerticalStartPoint.Row,
                match.HorizontalStartPoint.Column,
                match.VerticalSize,
                match.HorizontalEndPoint.Column - match.HorizontalStartPoint.Column + 1)),
            _ => throw new InvalidOperationException($"{match}, multi matches of type {match.MatchType} are not supported"),
        };
        Load(projectile, match, environmentContext);
        _projectiles.Add(projectile);
    }

    static PiercingGemProjectile CreatePiercing(
        MatchMetadata match, int matchIndex, SpecialGems special, BoundingBox box)
    {
        // Both arrays count from the left edge of the box, not of the board: in a box that begins
        // at column 2, entry 1 describes column 3. In a T three columns wide, the outer columns
        // hold one gem each and are marked small, while the stem is not.
        var tops = new GridIndex[box.Columns];
        var areSmall = new bool[box.Columns];
        for (var i = 0; i < box.Columns; i++)
        {
            var column = box.Min.Column + i;
            tops[i] = match.GetTopLeftIndexInColumn(column);
            areSmall[i] = match.GetGemsInColumnIndex(column) == 1;
        }
        return new PiercingGemProjectile(
            box,
            match.MatchColor,
            match.MatchSize,
            matchIndex,
            special.AbilityOwnerLocalIds,
            special.Empowered,
            special.Cracked,
            tops,
            areSmall);
    }

    /// <summary>Two small matches can share a gem, which then flies once.</summary>
    bool HasGemLeft(GridIndex cell)
    {
        // True means that the gem is already in the air and must not fly again. Only projectiles
        // of the default type count, so a piercing one whose top left corner is this cell does not
        // hold the gem back.
        foreach (var projectile in _projectiles)
        {
            if (projectile.ProjectileType == ProjectileType.Default && projectile.BoundingBox.Min == cell) return true;
        }
        return false;
    }

    /// <summary>The critical roll and all that depends on the target come later, at each hit.</summary>
    void Load(GemProjectile projectile, MatchMetadata match, IEnvironmentContext environmentContext)
    {
        // The order matters: each entry learns its projectile and match before the filters run, so
        // that they can find them in its context. Keep must copy the outcome before the team is
        // asked for damage again.
        var damage = _battleTeam.CreateDamageForEachCharacter(environmentContext, _damageFilters);
        var entries = damage.DamageEntries;
        for (var i = 0; i < entries.Count; i++)
        {
            entries[i].AttackContext.SetGemCascadeInfo(
                projectile,
                projectile.ProjectileType,
                match.MatchType,
                match.MatchSize,
                projectile.NumberOfEmpoweredGems,
                projectile.NumberOfCrackedGems);
        }
        projectile.SetDamage(Keep(_damageFilters.Apply(
            damage, DamagePipelinePhase.GemProjectileCreation, DamagePipelinePhase.Environment).DamageEntries, projectile));
    }

    /// <summary>The team writes its damage for the next projectile over this one: only those who are behind the gem are copied.</summary>
    static DamageComposite Keep(IReadOnlyList<IDamage> entries, GemProjectile projectile)
    {
        var damage = new DamageComposite(entries.Count);
        for (var i = 0; i < entries.Count; i++)
            damage.Add(entries[i].CloneFor(projectile));
        return damage;
    }

    /// <summary>Counts the gems themselves: the counts of a merged match leave out those of its second half.</summary>
    readonly record struct SpecialGems(int Empowered, int Cracked, IReadOnlyList<string> AbilityOwnerLocalIds)
    {
        public static SpecialGems Of(MatchMetadata match)
        {
            var (empowered, cracked) = (0, 0);
            // Made only when an owner turns up, so a match without one needs no list. An owner
            // with two gems in the match is listed twice.
            List<string>? abilityOwners = null;
            foreach (ref readonly var entry in match.MatchedGems.Entries)
            {
                var gem = entry.Value;
                if (gem.IsEmpowered) empowered++;
                if (gem.IsCracked) cracked++;
                if (gem.GemAbilityOwner is { } owner) (abilityOwners ??= []).Add(owner.LocalId);
            }
            return new SpecialGems(empowered, cracked, abilityOwners ?? (IReadOnlyList<string>)[]);
        }
    }
}
