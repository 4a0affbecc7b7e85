/*
 * Numbers the languages from 1, leaving 0 for none; among those with one root, the lowest number
 * is matched first.
 */
namespace Corvel.Model;

/// <summary>The languages of the game.</summary>
public enum CorvelLanguageCode
{
    en_US = 1,
    de_DE = 2,
    es_ES = 3,
    fr_FR = 4,
    it_IT = 5,
    pt_PT = 6,
    pt_BR = 7,
    ru_RU = 8,
    fi_FI = 9,
    zh_CN = 10,
    zh_TW = 11,
    ja_JP = 12,
    ko_KR = 13,
    es_419 = 14,
    th_TH = 15,
    tr_TR = 16,
    pl_PL = 17,
    sv_SE = 18,
}
