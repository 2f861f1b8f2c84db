namespace Keepfall.Game;

/// <summary>Tasks about what skills do to the opponent and to what is his.</summary>
static class SkillTasks
{
    const string Silence = "BF_40012", EnergyThief = "YP_30051";

    public static void CheckSealTargetSkill(TaskWatch watch)
    {
        var record = watch.Enemy.GetInfo()!;
        watch.While(watch.Enemy, () => record.OnAddBuff += Add, () => record.OnAddBuff -= Add);

        void Add(NFAddBuffEvent buff)
        {
            if (buff.buffInfo?.templateId == Silence) watch.Count++;
        }
    }

    public static void CheckStealTargetSkill(TaskWatch watch) => watch.OnNotice(watch.Own, "盗取技能", () => watch.Count++);

    /// <summary>The areas of a skill say when it is interrupted.</summary>
    public static void CheckBreakTargetSkill(TaskWatch watch) => watch.OnCreated(watch.Enemy, (made, unit) =>
    {
        if (made.type == typeof(NFRangeItem) && made.teamType == watch.Enemy.team!.type) watch.OnNotice(unit, "技能被中断", () => watch.Count++);
    });

    /// <summary>Shots and servants that change sides, each once.</summary>
    public static void CheckReflectTargetTeamUnit(TaskWatch watch)
    {
        var turned = new HashSet<NFUnitInfo>();
        watch.OnCreated(watch.Enemy, (made, _) =>
        {
            if (made.type != typeof(NFArrow) && made.type != typeof(NFServant)) return;
            watch.OnSideChanged(made, () =>
            {
                if (turned.Add(made)) watch.Count++;
            });
        });
    }

    public static void CheckManaFishStealTargetMP(TaskWatch watch) => watch.OnCreated(watch.Own, (made, unit) =>
    {
        if (made.templateId == EnergyThief) watch.OnNotice(unit, "汲取能量", () => watch.Count++);
    });

    public static void CheckTargetBloodBuffCounts(TaskWatch watch) => watch.EachFrame = () => watch.Count = Math.Max(watch.Count, Bleeding(watch.Enemy));

    /// <summary>Seconds in a row with all layers. The row's first number is what is shown, the second what must be exceeded.</summary>
    public static void CheckBloodStayTime(TaskWatch watch)
    {
        var full = BuffStateManager.buffStateAttributeDic[BuffStateManager.BuffStateType.流血].MaxLayer;
        var time = 0f;
        watch.EachFrame = () =>
        {
            time = Bleeding(watch.Enemy) < full ? 0 : time + Time.Delta;
            watch.Count = watch.Task.currentDatas[0] = (int)time;
            if ((int)time > watch.Task.Number(1)) watch.Decide(achieved: true);
        };
    }

    static int Bleeding(NFRole hero) =>
        hero.Get<BuffStateManager>()?.buffStateDic.GetValueOrDefault(BuffStateManager.BuffStateType.流血)?.buffStateElements.Count ?? 0;
}
