namespace Corvel.Model.Ged;

using System.Globalization;
using System.Text.RegularExpressions;
using Newtonsoft.Json;

/// <summary>A node of the portal, in content and in a run. Its id tells where it stands: step and lane.</summary>
public abstract class PortalMissionNodeBase
{
    public virtual string Id { get; set; } = null!;

    public int X { get; set; }

    public int Y { get; set; }

    public virtual PortalNodeType NodeType { get; set; }

    /// <summary>Only battles and nodes that add a hero have any.</summary>
    public PortalMissionNodeSettings? Settings { get; set; }

    [JsonIgnore]
    public virtual IPortalBattleNodeSettings? BattleSettings => NodeType == PortalNodeType.Battle ? Settings : null;

    [JsonIgnore]
    public IPortalAddCharacterNodeSettings? AddCharacterSettings =>
        NodeType == PortalNodeType.AddCharacter ? Settings : null;

    [JsonIgnore]
    public int Step => IdPart("Step");

    [JsonIgnore]
    public int Lane => IdPart("Lane");

    /// <summary>The form of the ids, with the groups Step and Lane.</summary>
    protected abstract Regex IdRegex { get; }

    protected int IdPart(string name)
    {
        var match = IdRegex.Match(Id);
        return match.Success
            ? int.Parse(match.Groups[name].Value, CultureInfo.InvariantCulture)
            : throw new FormatException($"The id {Id} of a portal node does not tell its place.");
    }
}
