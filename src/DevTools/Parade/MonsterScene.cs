namespace Keepfall.Game;

/// <summary>Lets one monster attack a castle, wounds it step by step, and notes what it does.</summary>
public sealed class MonsterScene
{
    const float StartX = 0, FlyerHeight = 1.2f, Road = -4.9f;

    /// <summary>Multiplies its health, so that the castle doesn't beat it first.</summary>
    const int Stamina = 30;

    /// <summary>Seconds that it attacks unhurt, and after each wound.</summary>
    const float Calm = 11, AfterWound = 6;

    /// <summary>The shares of its health that it keeps.</summary>
    static readonly float[] wounds = [.65f, .4f, .2f, 0];

    readonly int id;
    TSEntity? monster;

    public MonsterScene(int id, int level = 1, int seed = 1)
    {
        this.id = id;
        var row = GamePara.pveMonster[id];
        Template = row.GetVal("prefabid", "") + SkinOf(id);
        if (TSEntityPool.TemplateOf(Template, EntityType.Monster) is null) Template = row.GetVal("prefabid", "");
        var height = GamePara.pveFlyTrail[row.GetVal("fly_trail", 0)].GetVal("type", 0) == 0 ? Road : FlyerHeight;
        var wave = FormattableString.Invariant($"{id},{level},0,{StartX}*{height}*0,,{SkinOf(id)},0,1,{Stamina}");
        var data = new NewPveData { monsterDatas = [NewPveData.FlushMonsterData.Read(wave)], totalTime = 300 };
        var castle = PlacedPart.ToJson(ParadeField.Castle());
        NewPveManager.monsterId = "";
        var setup = LoadingConfig.MonsterLevel(new Duelist(ParadeAct.UsualCaster, Castle: castle).Alone(GamePara.FIGHT_TYPE_SIMPLE_PVE), "", data);
        Fight = HeadlessFight.Start(setup, seed, show: false);
        NFController.current!.canAutoAttack = false;
        foreach (var unit in (NFHarmableUnit[])[.. Fight.teamL.roles, .. Fight.teamL.servants, .. Fight.teamL.stages])
        {
            unit.lockHPValue = 1;
            unit.OnHPRealChanged += CountHarm;
        }
        NewPveManager.StartWorld();
        NewPveManager.pveWorld!.createEvent += Note;
    }

    public NFFight Fight { get; }

    /// <summary>The name of its template.</summary>
    public string Template { get; }

    /// <summary>In the order in which they were first played.</summary>
    public List<string> Animations { get; } = [];

    /// <summary>How many of each kind it shot or called, by template.</summary>
    public SortedDictionary<string, int> Made { get; } = new(StringComparer.Ordinal);

    /// <summary>The damage to the hero, to machines and to walls.</summary>
    public SortedDictionary<string, float> Harm { get; } = new(StringComparer.Ordinal);

    /// <summary>The suffix of the monsters of a chapter.</summary>
    public static string SkinOf(int id) => (id / 100) switch { 2 => "-snow", 3 => "-maple", _ => "" };

    public MonsterScene Play()
    {
        Run(Calm);
        foreach (var left in wounds)
        {
            Wound(left);
            Run(AfterWound);
        }
        if (monster?.GetTsComponent<HpComponent>() is not null) Log.Error($"Monster {id} didn't die.");
        return this;
    }

    void Run(float seconds)
    {
        for (var left = seconds; left > 0; left -= (float)HeadlessFight.Frame)
        {
            World.RunFrame(HeadlessFight.Frame);
            if (monster?.GetTsComponent<AnimationComponent>() is { currentAnimName: { Length: > 0 } playing } && !Animations.Contains(playing))
                Animations.Add(playing);
        }
    }

    void Wound(float left)
    {
        if (monster?.GetTsComponent<HpComponent>() is not { unit: { } unit, hp: > 0 } health) return;
        var hero = Fight.allRoles[0];
        unit.Harm(NFHarmEvent.Create(1, 1, null, MathF.Ceiling(health.hp - left * health.maxHp), hero, unit));
    }

    void Note(NFCreateUnitEvent creation)
    {
        if (creation.createUnit?.unit is not { } unit) return;
        if (monster is null) monster = unit.Get<TSEntity>();
        else Made[unit.templateId!] = Made.GetValueOrDefault(unit.templateId!) + 1;
    }

    void CountHarm(NFHarmableUnit target, NFHarmEvent harm, float lost)
    {
        var kind = target is NFRole ? "hero" : target is NFServant ? "machines" : "walls";
        Harm[kind] = MathF.Round(Harm.GetValueOrDefault(kind) + lost);
    }
}
