namespace Keepfall.LocalServer;

/// <summary>A player's heroes and the grade that they share. Owned skins are in the inventory.</summary>
[SavedAs("heroes")]
public sealed class Heroes : PlayerRecord
{
    /// <summary>The hero that every player starts with.</summary>
    public const int First = 100005;

    /// <summary>Every slot is open by then, and there is still a grade to buy.</summary>
    const int VeteranGrade = 15;
    const int MostShown = 2;

    public static int[] All => field ??= [.. from row in Tables.Get("roletemplate") where row.Int("roletype") == 0 select row.Id];

    public int Grade { get; private set; } = 1;

    /// <summary>Each owned hero, with the skin it wears.</summary>
    public Dictionary<int, int> WornSkins { get; } = [];

    /// <summary>By hero.</summary>
    public Dictionary<int, int> Duels { get; } = [];
    public Dictionary<int, int> Wins { get; } = [];

    public int Played { get; private set; } = First;

    public int PlayedInTournament { get; private set; } = First;

    /// <summary>A hero who was lent on another day gives way to the one who always is.</summary>
    public int ForTournament => Owns(PlayedInTournament) || IsLent(PlayedInTournament) ? PlayedInTournament : GamePara.FreeHero;

    /// <summary>The heroes on the player's profile.</summary>
    public int[] Shown { get; private set; } = [];

    /// <summary>The one with the most duels.</summary>
    public int Favourite => Duels.Count == 0 ? Played : Duels.MaxBy(static duels => duels.Value).Key;

    /// <summary>Null when the hero can't be had that way.</summary>
    public static int? PriceOf(int hero, HeroStateBut.UnlockType way) =>
        ZMethodTool.SplitEntries(Tables.Get("roletemplate")[hero].Text("unlock_type_num", ""))
            .FirstOrDefault(price => price is [var type, _] && type == (int)way)?[1];

    public static int DefaultSkinOf(int hero) => Tables.Get("roleskin").First(row => row.Int("roleid") == hero && row.Int("defaultskin") == 1).Id;

    public bool Owns(int hero) => WornSkins.ContainsKey(hero);

    public void Require(int hero) => Refuse.Unless(Owns(hero), "还没有这位英雄");

    /// <summary>The tournament lends some heroes to everybody.</summary>
    public void RequireInTournament(int hero)
    {
        if (!IsLent(hero)) Require(hero);
    }

    /// <summary>Adds a hero with its default skin, its head and its own skills. False if it is owned already.</summary>
    public bool TryAdd(int hero)
    {
        Refuse.Unless(All.Contains(hero), "没有这位英雄");
        if (!Add(hero)) return false;
        Player.Get<Decks>().Join(hero);
        Player.Get<Tasks>().Count(TaskEvent.Heroes);
        Player.Get<Tasks>().Count(TaskEvent.Skills);
        Player.Push("GetUnlockLevel");
        return true;
    }

    /// <summary>Missing hero fragments are paid in gems.</summary>
    public void Buy(int hero, HeroStateBut.UnlockType way)
    {
        Refuse.If(Owns(hero), "已经拥有这位英雄");
        if (way == HeroStateBut.UnlockType.商店数据购买 || PriceOf(hero, way) is not { } price) throw new RefusedException("这位英雄不能这样解锁");
        var item = ZUserData.GetUserFieldToolId(ZUserData.HeroUnlockTypeToFieldType(way));
        var missing = item == ItemId.HeroFragment ? Math.Max(0, price - Player.Inventory.Count(item)) : 0;
        Player.Inventory.Pay([(item, price - missing), (ItemId.Gem, missing * Tables.Parameters.Int("hero_part_money"))]);
        TryAdd(hero);
    }

    /// <summary>Replaces prizes "any hero" and "any skin" by the player's choice; 0 leaves them to chance.</summary>
    public Prizes WithChoice(Prizes prizes, int choice)
    {
        if (choice == 0) return prizes;
        if (prizes.Exists(IsAnyHero))
        {
            Refuse.Unless(All.Contains(choice), "没有这位英雄");
            Refuse.If(Owns(choice) && !All.All(Owns), "已经拥有这位英雄");
        }
        if (prizes.Exists(IsAnySkin)) Refuse.Unless(SkinChoiceKind.Skins.Contains(choice), "没有这款皮肤");
        return [.. prizes.Select(prize => (IsAnyHero(prize) || IsAnySkin(prize) ? choice : prize.Item, prize.Count))];

        static bool IsAnyHero((int Item, int) prize) => Prize.GetTypeById(prize.Item) == PrizeType.rangdomRole;

        static bool IsAnySkin((int Item, int) prize) => prize.Item == ItemId.SkinChoice;
    }

    public void CountDuel(bool won)
    {
        Duels[Played] = Duels.GetValueOrDefault(Played) + 1;
        if (won) Wins[Played] = Wins.GetValueOrDefault(Played) + 1;
    }

    public void RaiseGrade()
    {
        var next = Tables.Get("zhanghao_level").Find("level", Grade + 1) ?? throw new RefusedException("英雄已经满级");
        Player.Inventory.Pay([(ItemId.HeroExperience, next.Int("upexp")), (ItemId.HeroFragment, next.Int("need_fragments"))]);
        Grade++;
        Player.Get<Skills>().LearnOwnSkills();
        Player.Get<Tasks>().Count(TaskEvent.Grade);
        Player.Realm.Server.Raids.Refresh(Player, "boss_room_role_uplevel");
        Player.Get<Tasks>().Count(TaskEvent.Skills);
        if (Player.Get<Packs>().Offer(PackType.Level, Grade).Count > 0) Player.Push("GetLevelLibao");
    }

    /// <summary>Outside the tournament, the player's head becomes the hero's.</summary>
    public void Play(int hero, bool inTournament)
    {
        if (inTournament)
        {
            RequireInTournament(hero);
            PlayedInTournament = hero;
            return;
        }
        Require(hero);
        Played = hero;
        Player.Get<Profile>().Head = int.Parse(GamePara.GetHead(hero));
        ShowInArena();
        Player.Realm.Server.Raids.Refresh(Player, "change_boss_room_role");
    }

    public void Wear(int hero, int skin)
    {
        Require(hero);
        Refuse.Unless(Tables.Get("roleskin")[skin].Int("roleid") == hero && Player.Inventory.Count(skin) > 0, "还没有这款皮肤");
        WornSkins[hero] = skin;
        ShowInArena();
    }

    void ShowInArena() => Player.Realm.Server.Arenas.PlaceOf(Player.Id)?.Refresh(Player);

    public void MakeSkin(int skin)
    {
        var price = Tables.Get("roleskin")[skin].Int("unlock_part", 0);
        Refuse.If(price == 0, "这款皮肤不能合成");
        Refuse.If(Player.Inventory.Count(skin) > 0, "已经拥有这款皮肤");
        Player.Inventory.Pay(ItemId.SkinFragment, price);
        Player.Inventory.Grant(skin, 1);
    }

    public void Show(int[] heroes)
    {
        Refuse.Unless(heroes.Length is > 0 and <= MostShown && heroes.Distinct().Count() == heroes.Length, "请选择一位或两位英雄");
        foreach (var hero in heroes) Require(hero);
        Shown = heroes;
    }

    protected override void Check() => Require(Owns(Played) && WornSkins.Keys.All(All.Contains));

    protected override void Begin()
    {
        if (Player.IsVeteran) Grade = VeteranGrade;
        foreach (var hero in Player.IsVeteran ? All : [First]) Add(hero);
    }

    bool IsLent(int hero) => TournamentDay.At(Player.Now).LentHeroes.Contains(hero);

    bool Add(int hero)
    {
        var skin = DefaultSkinOf(hero);
        if (!WornSkins.TryAdd(hero, skin)) return false;
        Player.Inventory.Grant([(skin, 1), (int.Parse(GamePara.GetHead(hero)), 1)]);
        Player.Get<Skills>().LearnOwnSkills();
        return true;
    }
}
