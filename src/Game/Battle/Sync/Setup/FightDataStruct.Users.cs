/*
 * Holds the records that describe a fight's participants, and turns them into the Hashtable form
 * of the setup and back. A user's record, formation and skill levels sit in three separate
 * dictionaries of the fight, tied together only by the user id. FightDataStruct.FromHt and ToHt
 * call the readers and writers here, while setups built in code go through FightDataStruct.Add,
 * which fills in the fields that link the records. A reader and its writer must use the same key
 * strings, and several of these differ from the field names.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The users of a fight, with their heroes and skills.</summary>
public sealed partial class FightDataStruct
{
    public sealed class UserData
    {
        /// <summary>
        /// The right team is 0, which is also the default of an int, so a user without a team
        /// counts as being on the right.
        /// </summary>
        public const int LeftTeam = 1, RightTeam = 0;

        /// <summary>The user's place in the fight; client ids follow it.</summary>
        public int index;

        public int id;
        public int lose;
        public int win;

        /// <summary>Prestige points.</summary>
        public int weiwang;

        /// <summary>
        /// Separate from the fight's npcIds, which Add leaves alone; Duelist.Setup therefore sets
        /// both for its computer player.
        /// </summary>
        public bool isNpc;
        public string? name;
        public string? guild_name;
        public int title;

        /// <summary><see cref="LeftTeam"/> or <see cref="RightTeam"/>.</summary>
        public int team;

        /// <summary>
        /// Add copies this from the formation, so a hero set here beforehand is overwritten. From a
        /// table the two are read independently.
        /// </summary>
        public int roleid;
        public int head;
        public int headbox;

        /// <summary>Tournament wins.</summary>
        public int jbsWins;

        public int winningStreak;
        public int rankNum;
        public int lastSeasonWeiwang;
        public int seasonKingCount;

        /// <summary>
        /// Note the keys that differ from their fields: is_npc, jbs_win, continuewin and
        /// season_maxcpu_num. The fight sorts the results by index and then id, since a Hashtable
        /// has no dependable order.
        /// </summary>
        public static UserData FromHt(Hashtable table) => new()
        {
            index = table.GetVal("index", 0),
            id = table.GetVal("id", 0),
            name = table.GetVal<string>("name"),
            guild_name = table.GetVal<string>("guild_name"),
            title = table.GetVal("title", 0),
            team = table.GetVal("team", 0),
            roleid = table.GetVal("roleid", 0),
            head = table.GetVal("head", 0),
            headbox = table.GetVal("headbox", 0),
            isNpc = table.GetVal("is_npc", false),
            lose = table.GetVal("lose", 0),
            win = table.GetVal("win", 0),
            weiwang = table.GetVal("weiwang", 0),
            jbsWins = table.GetVal("jbs_win", 0),
            winningStreak = table.GetVal("continuewin", 0),
            rankNum = table.GetVal("rank_num", 0),
            lastSeasonWeiwang = table.GetVal("last_season_weiwang", 0),
            seasonKingCount = table.GetVal("season_maxcpu_num", 0),
        };

        public Hashtable ToHt() => new()
        {
            ["index"] = index,
            ["id"] = id,
            ["name"] = name,
            ["guild_name"] = guild_name,
            ["title"] = title,
            ["team"] = team,
            ["roleid"] = roleid,
            ["head"] = head,
            ["headbox"] = headbox,
            ["is_npc"] = isNpc,
            ["lose"] = lose,
            ["win"] = win,
            ["weiwang"] = weiwang,
            ["jbs_win"] = jbsWins,
            ["continuewin"] = winningStreak,
            ["rank_num"] = rankNum,
            ["last_season_weiwang"] = lastSeasonWeiwang,
            ["season_maxcpu_num"] = seasonKingCount,
        };
    }

    /// <summary>A user's hero with its deck. Lists of skills are ids separated by commas.</summary>
    public sealed class FormationData
    {
        /// <summary>
        /// Null or empty means not looked up yet; the property fills it from the hero's row at its
        /// first read.
        /// </summary>
        string? _originalskills;

        /// <summary>
        /// Follows the key in the fight's formations: Add and FightDataStruct.FromHt both overwrite
        /// it. One instance added for two users would end up with the later id, so each needs its
        /// own.
        /// </summary>
        public int userid;
        public int roleid;
        /// <summary>
        /// The position in the list matters, and 0 is an empty slot, so a skill is taken out by
        /// writing 0 in its place.
        /// </summary>
        public string skills = "";

        /// <summary>0 or less is the default skin.</summary>
        public int skin;

        public int rolelv;

        // The rest is for computer players.
        public int AI_Type = 1;

        /// <summary>Multiplies the hero's health.</summary>
        public float hp_strength = 1;

        /// <summary>The difficulty level.</summary>
        public int nandu = 1;

        public string skillcombo = "";
        public string key_skills = "";

        /// <summary>The skills that the challenge AI splits at the start.</summary>
        public string original_skills = "";

        /// <summary>Multipliers in a guild war. Only the server sets them; they aren't written back.</summary>
        public float npc_attack_rate = 1, npc_hp_rate = 1;

        /// <summary>The hero's own skills; those of the hero's row unless set.</summary>
        public string originalskills
        {
            // The result is kept, so a roleid changed after the first read no longer affects it.
            // With roleid 0 the result is empty and nothing is settled, so a hero set later still
            // gets his row's skills.
            get => _originalskills is { Length: > 0 } ? _originalskills : _originalskills = OriginalSkillsOf(roleid);
            // Setting an empty text doesn't clear the skills: the next read takes those of the
            // hero's row again.
            set => _originalskills = value;
        }

        /// <summary>
        /// Hero 0 has no row to ask for. For other ids the row is expected to exist, which is why
        /// Duelist.AddTo and FightSetupCheck look for it with canNull before they read
        /// originalskills.
        /// </summary>
        public static string OriginalSkillsOf(int roleid) =>
            roleid == 0 ? "" : GamePara.GetNFConfig(NFAssetType.Roles, $"{roleid}").GetVal("originalskills", "");

        /// <summary>
        /// The fallbacks here aren't the field defaults: a table without AI_Type, nandu or
        /// hp_strength gives 0, where a formation built in code starts with 1. The hero's own
        /// skills go straight to the field, and the row is consulted only when they are first read.
        /// </summary>
        public static FormationData FromHt(Hashtable table) => new()
        {
            userid = table.GetVal("userid", 0),
            roleid = table.GetVal("roleid", 0),
            skills = table.GetVal("skills", ""),
            skin = table.GetVal("skin", 0),
            rolelv = table.GetVal("rolelv", 0),
            _originalskills = table.GetVal<string>("originalskills"),
            AI_Type = table.GetVal("AI_Type", 0),
            skillcombo = table.GetVal("skillcombo", ""),
            key_skills = table.GetVal("key_skills", ""),
            original_skills = table.GetVal("original_skills", ""),
            nandu = table.GetVal("nandu", 0),
            hp_strength = table.GetVal("hp_strength", 0f),
            npc_attack_rate = table.GetVal("npc_attack_rate", 1f),
            npc_hp_rate = table.GetVal("npc_hp_rate", 1f),
        };

        /// <summary>
        /// Reading originalskills here can trigger the lookup, so the table carries the resolved
        /// skills, and the hero's row must be available by now.
        /// </summary>
        public Hashtable ToHt() => new()
        {
            ["userid"] = userid,
            ["roleid"] = roleid,
            ["skills"] = skills,
            ["skin"] = skin,
            ["rolelv"] = rolelv,
            ["originalskills"] = originalskills,
            ["AI_Type"] = AI_Type,
            ["skillcombo"] = skillcombo,
            ["key_skills"] = key_skills,
            ["original_skills"] = original_skills,
            ["nandu"] = nandu,
            ["hp_strength"] = hp_strength,
        };

        /// <summary>
        /// A shallow copy is enough because the fields are only numbers and strings. The userid is
        /// copied too; Add replaces it when the copy goes to another user.
        /// </summary>
        public FormationData Clone()
        {
            var copy = (FormationData)MemberwiseClone();
            // The getter runs on the source, so both end up with resolved skills, and a later
            // change of the copy's roleid keeps the source hero's skills.
            copy.originalskills = originalskills;
            return copy;
        }
    }

    /// <summary>
    /// One skill's level for one user. AllAt relies on Except being a set operation, which drops
    /// repeats as well as 0: at level 3, the decks "0,101,102" and "102,103" give 101, 102 and 103,
    /// each at level 3.
    /// </summary>
    public sealed class SkillItemData
    {
        public int skillid;
        public int skilllv;

        public static SkillItemData FromHt(Hashtable table) => new() { skillid = table.GetVal("skillid", 0), skilllv = table.GetVal("skilllv", 0) };

        /// <summary>
        /// User ids are parsed from the keys, so a key that is no integer throws. A user whose list
        /// converts to null gets an empty array and keeps his entry.
        /// </summary>
        public static Dictionary<int, SkillItemData[]> FromHts(Hashtable table)
        {
            Dictionary<int, SkillItemData[]> byUser = [];
            foreach (var (id, list) in ByUserId(table)) byUser[id] = [.. (HashtableTool.ToList<Hashtable>(list) ?? []).Select(FromHt)];
            return byUser;
        }

        /// <summary>Every skill of the decks once, at one level.</summary>
        public static SkillItemData[] AllAt(int level, params IEnumerable<string> decks) =>
            [.. ZMethodTool.Split(decks.Join(','), ',', 0).Except([0]).Select(id => new SkillItemData { skillid = id, skilllv = level })];

        /// <summary>
        /// Each array becomes a list of tables, built at once, so later changes to the skills don't
        /// reach the result.
        /// </summary>
        public static Hashtable ToHts(Dictionary<int, SkillItemData[]> byUser) => ToTable(byUser, skills => skills.Select(skill => skill.ToHt()).ToList());

        public Hashtable ToHt() => new() { ["skillid"] = skillid, ["skilllv"] = skilllv };

        public override string ToString() => $"skilllv:{skilllv}, skillid:{skillid}";
    }

    public sealed class TutorialData
    {
        public int roleid;
        public int levelid;

        /// <summary>
        /// Null stays null, which marks a fight without a tutorial; FightDataStruct.ToHt then
        /// leaves the key out.
        /// </summary>
        public static TutorialData? FromHt(Hashtable? table) =>
            table is null ? null : new() { roleid = table.GetVal("roleid", 0), levelid = table.GetVal("levelid", 0) };

        public Hashtable ToHt() => new() { ["roleid"] = roleid, ["levelid"] = levelid };
    }
}
