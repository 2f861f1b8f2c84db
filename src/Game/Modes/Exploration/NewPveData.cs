using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The level of an exploration fight.</summary>
public sealed class NewPveData
{
    /// <summary>The background of the level. If empty, the player's rank decides.</summary>
    public string bgName = "";

    /// <summary>Factors for the player's hero: damage, health, energy, and by how much faster skills cool down.</summary>
    public float attackRate = 1, hpRate = 1, energyRate = 1, cdRate = 1;

    public int level;
    public int monsterQuality;

    /// <summary>The monsters whose pictures stand for the level.</summary>
    public int[] showMonsterIds = [];

    /// <summary>The gate guns are missing.</summary>
    public bool noNuPao;

    /// <summary>Seconds that the level lasts.</summary>
    public int totalTime = 300;

    public bool hasCastle;
    public int castleLv = 1, castleSkin;

    /// <summary>The castle's layout as JSON.</summary>
    public string castleData = "[]";

    /// <summary>The level of every part of it.</summary>
    public int partLevel;

    /// <summary>The opposing heroes. They only come with a castle.</summary>
    public List<HeroData> heroDatas = [];

    /// <summary>The waves.</summary>
    public List<FlushMonsterData> monsterDatas = [];

    /// <summary>The conditions under which the level ends.</summary>
    public int[] endTask = [];

    public bool showHero => hasCastle && heroDatas.Count > 0;

    /// <summary>Reads a place such as 1*2*0; zero if it hasn't three numbers.</summary>
    public static Vector3 PlaceOf(string text) => ZMethodTool.Split(text, '*', 0f) switch
    {
        [var x, var y, var z, ..] => new(x, y, z),
        [var x, var y] => new(x, y, 0),
        _ => default,
    };

    public static NewPveData Read(Hashtable row, Dictionary<int, Hashtable> castles, Dictionary<int, Hashtable> heroes)
    {
        var data = new NewPveData
        {
            bgName = row.GetVal("bg_picture", ""),
            attackRate = row.GetVal("player_attack", 0f),
            hpRate = row.GetVal("player_life", 0f),
            energyRate = row.GetVal("player_lingli", 0f),
            cdRate = row.GetVal("player_cd", 0f),
            level = row.GetVal("guanka_level", 0),
            monsterQuality = row.GetVal("type", 0),
            showMonsterIds = ZMethodTool.Split(row.GetVal("monster_icon", ""), ',', 0),
            noNuPao = row.GetVal("no_nu_pao", "") == "0",
            totalTime = row.GetVal("total_time", 0),
            endTask = ZMethodTool.Split(row.GetVal("end_task", ""), ',', 0),
            monsterDatas = [.. row.GetVal("monster_info", "").Split('|', StringSplitOptions.RemoveEmptyEntries).Select(FlushMonsterData.Read)],
        };
        if (row.GetVal("enemy_castle_id", 0) is > 0 and var castleId)
        {
            if (castles.TryGetValue(castleId, out var castle)) data.SetCastle(castle);
            else Log.Error($"城堡数据不存在 {castleId}");
        }
        foreach (var id in ZMethodTool.Split(row.GetVal("enemy_hero_id", ""), ',', 0))
        {
            if (heroes.TryGetValue(id, out var hero)) data.heroDatas.Add(new(hero));
            else Log.Error($"英雄数据不存在 {id}");
        }
        return data;
    }

    void SetCastle(Hashtable castle)
    {
        hasCastle = true;
        castleLv = castle.GetVal("castle_level", 1);
        castleSkin = castle.GetVal("castle_skin", 0);
        castleData = castle.GetVal("castle_json", "[]");
        partLevel = castle.GetVal("part_level", 0);
    }

    /// <summary>A wave.</summary>
    public sealed class FlushMonsterData
    {
        /// <summary>The monster's row.</summary>
        public int ID;

        /// <summary>It gets a large bar at the top.</summary>
        public bool isBoss;

        /// <summary>The chance of a box in percent, and the failures after which one is sure.</summary>
        public int boxPrizeWidget, boxPrizeBaseNumber;

        public string templateId = "", skin = "";

        /// <summary>Seconds after which it comes.</summary>
        public float time;
        public int lv;
        public Vector3 pos;
        public float attRate = 1, hpRate = 1;

        /// <summary>The monsters of a batch, the way from each to the next, and the seconds between them.</summary>
        public int count = 1;
        public Vector3 posGap;
        public float countGap;

        /// <summary>The number of batches, -1 for no end, and the seconds between them.</summary>
        public int loopCount = 1;
        public float timeGap;

        /// <param name="text">
        /// Id, level, time, place, nothing, skin, boss, two factors, two flags for a count and a loop, then the numbers of both, separated by commas.
        /// </param>
        public static FlushMonsterData Read(string text)
        {
            var values = text.Split(',');
            if (values.Length < 9) throw new FormatException($"a wave has at least nine values, not \"{text}\"");
            var data = new FlushMonsterData
            {
                ID = Number<int>(0),
                lv = Number<int>(1),
                time = Number<float>(2),
                pos = PlaceOf(values[3]),
                skin = values[5],
                isBoss = values[6] == "1",
                attRate = Number<float>(7),
                hpRate = Number<float>(8),
            };
            if (At(9) == "1") (data.posGap, data.count, data.countGap) = (PlaceOf(At(11)), Number<int>(12), Number<float>(13));
            if (At(10) == "1") (data.loopCount, data.timeGap) = (Number<int>(14), Number<float>(15));
            if (GamePara.pveMonster.GetValueOrDefault(data.ID) is not { } row) return data;
            data.templateId = row.GetVal("prefabid", "");
            data.boxPrizeWidget = row.GetVal("box_weight", 0);
            data.boxPrizeBaseNumber = row.GetVal("box_baodi", 0);
            return data;

            string At(int index) => values.ElementAtOrDefault(index) ?? "";

            T Number<T>(int index) where T : struct => At(index).GetStrVal(default(T));
        }
    }

    /// <summary>An opposing hero.</summary>
    public sealed class HeroData
    {
        public int heroId, skin, lv;

        /// <summary>Its deck, separated by commas.</summary>
        public string skills = "";
        public int skillLv;

        /// <summary>How well the computer plays it.</summary>
        public int nandu;

        /// <summary>Whether the two factors below apply.</summary>
        public bool fixVal;

        public float attRate = 1, hpRate = 1;

        public HeroData() { }

        public HeroData(Hashtable row)
        {
            (heroId, skin, lv) = (row.GetVal("enemy_hero_id", 0), row.GetVal("enemy_hero_skin", 0), row.GetVal("hero_level", 0));
            (skills, skillLv, nandu) = (row.GetVal("enemy_skill", ""), row.GetVal("skill_level", 0), row.GetVal("nandu_level", 0));
            (attRate, hpRate) = (row.GetVal("attack_xishu", 0f), row.GetVal("hp_xishu", 0f));
            fixVal = attRate != 1 || hpRate != 1;
        }
    }
}
