/*
 * Plays the part of a foreign service by putting a type name and JSON together by hand and passing
 * them through the serializer. ReadAndWrite does this for both theories and returns the JSON that
 * the game would write. Commands must come back exactly as sent, while saved models are read under
 * the service's names and written under the game's.
 */
namespace Corvel.Model.Tests.Framework;

using System.Buffers.Binary;
using System.Text;

/// <summary>
/// A game service that shares no code with the game knows types and members by their names alone. Here they are written out
/// as such a service writes them.
/// </summary>
public sealed class ServiceNameTests
{
    /// <summary>
    /// The second theory reads these two extra types by their full names.
    /// </summary>
    static readonly JsonSerializer s_serializer = new JsonSerializer().WithExtraType<ClubBoss>().WithExtraType<ClubBossBattleTokenModel>();

    /// <summary>
    /// Input and expected output are the same string, so a renamed member, a changed order or an
    /// additional written member fails the case. Names such as _iocProvider and _playerModel count
    /// to the letter.
    /// </summary>
    [Theory]
    [InlineData("Corvel.Model.Adventure.Fog.ClearFogCommand",
        """{"AdventureModel":{"RefId":2},"CampaignProgressModel":{"RefId":3},"Coordinate":{"X":4,"Y":5}}""")]
    [InlineData("Corvel.Model.Club.Boss.InitializeClubBossBattleTimerCommand", """{"_playerModel":{"RefId":1}}""")]
    [InlineData("Corvel.Model.Characters.Promotion.RarityUpCharacterModelCommand",
        """{"_iocProvider":{"RefId":1},"Promotion":[{"ParticipantToPromote":{"CharacterRefId":7},"CharactersToUse":[{"CharacterRefId":8}]}]}""")]
    [InlineData("Corvel.Model.Club.ResetClubBossSharedCommand", """{"_time":5,"_bossDefintion":{"Id":"Monday"}}""")]
    [InlineData("Corvel.Model.Club.KickFromClubSharedCommand", """{"_kickedId":"00000001-0000-0000-0000-000000000000","_time":5,"Time":5}""")]
    [InlineData("Corvel.Model.Club.Commands.PromoteToClubLeaderSharedCommand",
        """{"_newLeader":"00000001-0000-0000-0000-000000000000","_currentTime":5,"Time":5}""")]
    public void CommandsTravelUnderTheNamesOfTheService(string type, string json) => Assert.Equal(json, ReadAndWrite(type, json));

    /// <summary>Saves have names of their own, which older games read as well.</summary>
    [Theory]
    [InlineData("Corvel.Model.BulletinBoard.BulletinBoardModel",
        """{"_quests":[null,{"_state":2,"QuestLevel":3}],"BoardLevel":1}""",
        """{"Quests":[null,{"_selectedCharacters":[],"_state":2,"QuestLevel":3,"RewardsId":""}],"BoardLevel":1}""")]
    [InlineData("Corvel.Model.Club.ClubBoss",
        """{"_participants":[{"TotalDamage":6}],"_log":[{"Damage":6}],"_clubBossTimer":{"_states":[],"_endTime":9}}""",
        """{"Participants":[{"TotalDamage":6}],"Log":[{"Damage":6}],"Timer":{"_states":[],"_endTime":9}}""")]
    [InlineData("Corvel.Model.Club.ClubBossBattleTokenModel",
        """{"_battleTokenTimer":{"_states":[],"_endTime":9}}""", """{"Timer":{"_states":[],"_endTime":9}}""")]
    public void WhatAServiceHasSavedIsKeptUnderTheNamesOfTheGame(string type, string sent, string kept)
    {
        // For example, _quests is read into the member that is written as Quests.
        Assert.Equal(kept, ReadAndWrite(type, sent));
        // The game's own names must be readable too, and reading a save again must not alter it.
        Assert.Equal(kept, ReadAndWrite(type, kept));
    }

    static string ReadAndWrite(string type, string json)
    {
        var length = new byte[sizeof(int)];
        // The length counts bytes, and type.Length gives that only because these type names are
        // plain ASCII.
        BinaryPrimitives.WriteInt32LittleEndian(length, type.Length);
        var read = s_serializer.DeserializeWithType([.. length, .. Encoding.UTF8.GetBytes(type + json)])!;
        // Serialize writes no type name, so the returned JSON alone would not show that another
        // type was built.
        Assert.Equal(type, read.GetType().FullName);
        return Encoding.UTF8.GetString(s_serializer.Serialize(read));
    }
}
