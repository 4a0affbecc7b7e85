namespace Corvel.Model.Battle.Ability;

using System.Collections.Concurrent;
using System.Globalization;

/// <summary>
/// The names under which rules see one fighter or gem, such as "Source.IsAlive". They are made once for each format,
/// since every hit of a battle sets them again.
/// </summary>
sealed class BattleVariableNames
{
    const string BareNames = "{0}";

    static readonly ConcurrentDictionary<string, BattleVariableNames> ByFormat = [];

    readonly string _format;

    /// <summary>The names of <see cref="BattleVariable.OfFighters"/>, in their order; so for the next four.</summary>
    public readonly string[] OfFighters;
    public readonly string[] OfKinds;
    public readonly string[] OfDamage;
    public readonly string[] OfEffects;
    public readonly string[] OfGems;
    public readonly string HasTag;

    BattleVariableNames(string format)
    {
        _format = format;
        OfFighters = Array.ConvertAll(BattleVariable.OfFighters, variable => Name(variable.Name));
        OfKinds = Array.ConvertAll(BattleVariable.OfKinds, variable => Name(variable.Name));
        OfDamage = Array.ConvertAll(BattleVariable.OfDamage, variable => Name(variable.Name));
        OfEffects = Array.ConvertAll(BattleVariable.OfEffects, variable => Name(variable.Name));
        OfGems = Array.ConvertAll(BattleVariable.OfGems, variable => Name(variable.Name));
        HasTag = Name(nameof(HasTag));
    }

    /// <summary>Without a format the names stand bare.</summary>
    public static BattleVariableNames For(string? format) =>
        ByFormat.GetOrAdd(string.IsNullOrEmpty(format) ? BareNames : format, static text => new BattleVariableNames(text));

    string Name(string baseName) => string.Intern(string.Format(CultureInfo.InvariantCulture, _format, baseName));
}
