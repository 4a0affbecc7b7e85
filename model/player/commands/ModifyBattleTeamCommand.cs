namespace Corvel.Model.TeamSelect;

using Newtonsoft.Json;

/// <summary>The player puts a battle team together.</summary>
public sealed class ModifyBattleTeamCommand : ModelCommand
{
    [JsonProperty] List<ModelRef<InventoryItem>> _newBattleTeam = [];
    [JsonProperty] ModelRef<PlayerModel>? _player;
    [JsonProperty] ModelRef<BattleTeamSelectionModel>? _target;

    public ModifyBattleTeamCommand() { }

    public ModifyBattleTeamCommand(
        IEnumerable<InventoryItem> newBattleTeam, PlayerModel player, BattleTeamSelectionModel target)
    {
        newBattleTeam.ThrowIfNull(nameof(newBattleTeam));
        _newBattleTeam = [.. newBattleTeam.Select(character => character.ToRef())];
        _player = player.ToRef();
        _target = target.ToRef();
    }

    public override void Execute(ModelCommandContext context)
    {
        var characters = _newBattleTeam.ConvertAll(character => character.Ref!);
        if (characters.Find(item => !item.IsItemType(ItemType.Character)) is { } other)
            throw new InvalidOperationException(
                $"Given item to ModifyBattleTeamCommand was not a character, item was {other.DisplayNameKey}.");
        new BattleTeamValidator([.. characters], _player!.Ref!).Validate();
        var team = _target!.Ref!;
        characters.ForEach(team.ThrowIfNotAdmitted);

        team.Clear();
        _newBattleTeam.ForEach(character => team.AddItem(character));
    }
}
