namespace Corvel.Battle.HUD;

// Whoever answers true has used the touch, and nobody after it is asked.

public interface ICanBlockBattleCharacterClick { bool TryBlockCharacterClick(string characterLocalId); }

public interface ICanBlockBattleEnemyClick { bool TryBlockEnemyClick(string enemyLocalId); }

public interface ICanBlockBattleCharacterHold { bool TryBlockCharacterHold(string characterLocalId); }

public interface ICanBlockBattleEnemyHold { bool TryBlockEnemyHold(string enemyLocalId); }
