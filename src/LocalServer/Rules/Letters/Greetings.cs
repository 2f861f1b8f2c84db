namespace Keepfall.LocalServer;

/// <summary>The letters that the server writes by itself when a player comes by, and those for new frames. Each comes once.</summary>
[SavedAs("greetings")]
public sealed class Greetings : PlayerRecord
{
    const int SmallChest = 1, WeekLong = 7, TwoWeeksLong = 14, MonthLong = 30, SkillChoiceCard = 120000, ChestOfFirstHero = 430;

    /// <summary>The first tier of the rank 王冠, and the frame that comes with it.</summary>
    const int CrownTier = 8, CrownFrame = 4003;

    static readonly Letter welcome = new("欢迎，新城主", "城门守卫留给你的一点行李",
        $"城门、钥匙、一只旧木箱，都是你的了。先打一场，再回来添砖。住在这里的规矩：<a href={LegalPages.Root}{LegalTexts.TermsPath}>用户协议</a>")
    {
        Picture = NoticeHost.Root + "/welcome",
        Link = LegalPages.Root + LegalTexts.TermsPath,
    };

    static readonly Letter week = new("住满七天", "挑一张喜欢的牌", "墙上的灰还没干，你已经守了七天。");
    static readonly Letter twoWeeks = new("住满十四天", "青叶收拾出一箱笔记", "扇羽箭是怎么练成的，都写在里面了。慢慢看，不着急。");
    static readonly Letter month = new("住满三十天", "请一位英雄回家", "三十天，够砌一座城，也够交一个朋友。");

    /// <summary>The days of play that the player was thanked for; 0 stands for the welcome.</summary>
    public SortedSet<int> Thanked { get; } = [];

    public HashSet<int> Frames { get; } = [];

    public DateOnly LastVisit { get; private set; }

    /// <summary>The player has logged in, or is at home.</summary>
    public void Visit()
    {
        // What has ended sends its letter when its record is first asked for.
        Player.Get<Camps>();
        Player.Get<Cornucopia>();
        Player.Get<Lottery>();
        Player.Get<LevelCups>();
        Player.Get<RaidTries>();
        Player.Get<Tournament>();
        if (Player.Today <= LastVisit) return;
        Thank(
            (0, welcome, [(ItemId.Coin, 200), (ItemId.Key, 3), (Player.Get<Chests>().BoxOfKind(SmallChest), 1)]),
            (WeekLong, week, [(SkillChoiceCard, 1)]),
            (TwoWeeksLong, twoWeeks, [(ChestOfFirstHero, 1)]),
            (MonthLong, month, [(ItemId.HeroChoice, 1)]));
        var gallery = new CastleGallery(Player.Realm);
        if (CastleGallery.WeekOf(LastVisit) == gallery.Week - 1) SendGazette(gallery);
        LastVisit = Player.Today;
    }

    /// <summary>Called when points have changed.</summary>
    public void CheckRank()
    {
        if (Player.Get<Standing>().Tier >= CrownTier) SendFrame(CrownFrame);
    }

    /// <summary>A frame comes by letter, so that it is an event.</summary>
    public void SendFrame(int frame)
    {
        if (Player.Inventory.Count(frame) > 0 || !Frames.Add(frame)) return;
        var row = Tables.Get("item_conf")[frame];
        Player.Get<Letters>().Send(new("新的头像框", row.Text("name"), row.Text("describe")), new(frame, 1));
    }

    /// <summary>Several letters may have the same day. One that the game gets later doesn't reach players who have passed its day.</summary>
    void Thank(params (int Days, Letter Letter, Prizes Goods)[] letters)
    {
        var due = Array.FindAll(letters, letter => Player.Get<Tasks>().DaysPlayed >= letter.Days && !Thanked.Contains(letter.Days));
        foreach (var (_, letter, goods) in due) Player.Get<Letters>().Send(letter, goods);
        Thanked.UnionWith(due.Select(static letter => letter.Days));
    }

    void SendGazette(CastleGallery gallery)
    {
        var (castle, _) = gallery.List(RCType.Honor).First(entry => entry.Week == gallery.Week - 1);
        var author = Person.Find(Player.Realm, castle.Author)?.PlainName ?? castle.Name;
        Player.Get<Letters>().Send(
            new("城主画报", "本周荣誉", $"本周最受欢迎的战塔是{author}的作品。") { Picture = NoticeHost.Root + "/gazette", PicturesFirst = true }, new(ItemId.Key, 1));
    }
}
