namespace Corvel.Battle.HUD;

using System.Diagnostics.CodeAnalysis;

/// <summary>The row of portraits, in the order of the team. From here abilities are sent into battle.</summary>
public sealed class BattleTeamHud : Component, INotifyInjection
{
    [Inject] IocContainer _iocContainer = null!;
    [Inject] IReadOnlyBattleModel? _battleModel;

    [Setting] CommandContext _sendCommandUpwards = null!;
    [Setting] CharacterHud _characterHud = null!;
    [Setting] SceneObject _characterRoot = null!;

    readonly Dictionary<string, CharacterHud> _spawnedCharacters = [];
    readonly List<CharacterHud> _spawnedCharacterHudsList = [];

    public void OnDependencyInjectionCompleted()
    {
        _iocContainer.Inject(_sendCommandUpwards);
        foreach (var character in _battleModel!.BattleTeam.Models)
        {
            var hud = _characterHud.Owner.Copy(_characterRoot).Get<CharacterHud>()!;
            _iocContainer.Inject(hud);
            hud.Init(character);
            _spawnedCharacters.Add(character.LocalId, hud);
            _spawnedCharacterHudsList.Add(hud);
        }
        Layout.RebuildNow(_characterRoot);
    }

    public bool HasCharacterWithLocalId(string characterLocalId) => _spawnedCharacters.ContainsKey(characterLocalId);

    public CharacterHud LocateCharacter(string localId) =>
        TryGetCharacter(localId, out var hud) ? hud : throw new InvalidOperationException($"No character with id {localId}");

    public bool TryGetCharacter(string localId, [NotNullWhen(true)] out CharacterHud? characterHud) => _spawnedCharacters.TryGetValue(localId, out characterHud);

    public IEnumerable<CharacterHud> GetAllCharacters() => _spawnedCharacterHudsList;

    public IReadOnlyList<CharacterHud> GetAllCharactersList() => _spawnedCharacterHudsList;

    public SceneObject GetFirstCharacterTransformWithGedId(string gedId) =>
        _spawnedCharacterHudsList.Find(hud => hud.CharacterModel.Id == gedId)?.Owner
        ?? throw new InvalidOperationException($"Can't find a character with ged id {gedId}");

    public TargetSelectorId GetActivatedAbilityTargetSelector(CharacterBattleModel character) =>
        ManualTargetSelectionHelper.GetActivatedAbilityTargetSelector(character, _battleModel!.AbilityRegistry);

    /// <summary>Drops the request when it comes too late, or before the ability is charged.</summary>
    public void ExecuteCharacterAbility(CharacterBattleModel characterBattleModel, ManualTargetSelection selectedTargets)
    {
        if (_battleModel is null or { HasBattleEnded: true } || !characterBattleModel.IsFullMana) return;
        _sendCommandUpwards.SendCommand(new ExecuteCharacterAbilityClientCommand(GetCharacterIndexByModel(characterBattleModel), selectedTargets));
    }

    public int GetCharacterIndexByModel(CharacterBattleModel characterBattleModel)
    {
        var team = _battleModel!.BattleTeam.Models;
        for (var i = 0; i < team.Count; i++)
            if (ReferenceEquals(team[i], characterBattleModel)) return i;
        throw new InvalidOperationException($"Can't find character model {characterBattleModel.Id} in battle team model");
    }

    public void AnimateAbilityReadyAnnouncement(int index, bool up)
    {
        if (index < _spawnedCharacterHudsList.Count && _spawnedCharacterHudsList[index] is { CharacterModel.IsAlive: true } hud)
            hud.TryAnimateAbilityReadyAnnouncement(up);
    }

    public void CheckModelAndViewSync()
    {
        foreach (var hud in _spawnedCharacterHudsList) hud.SyncViewToModel();
    }

    public void TryAnimatePlayerTurnStart()
    {
        foreach (var hud in _spawnedCharacterHudsList)
            if (hud.CharacterModel.IsAlive) hud.TryAnimatePlayerTurnStarted();
    }

    public void TryAnimateEnemyTurnStarted()
    {
        foreach (var hud in _spawnedCharacterHudsList)
            if (hud.CharacterModel.IsAlive) hud.AnimateEnemyTurnStarted();
    }
}
