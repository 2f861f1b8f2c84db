/*
 * Counts down to the next enemy of one setting and brings at most one per update. Update starts
 * the source the first time the step fits, lowers the wait, begins a wave when nobody is owed, and
 * lets Bring create an enemy unless the limit is reached. Called sources take the same path, but
 * notices raise what they owe instead of waves, and they count as over at any time.
 */
namespace Keepfall.Game;

/// <summary>Brings the enemies of one setting: in waves, or when another enemy calls them.</summary>
sealed class StageSource
{
    readonly PVEEnemySetting setting;
    readonly StageEnemies enemies;
    /// <summary>
    /// Keeps the fallen too, so whoever counts the living must leave them out.
    /// </summary>
    readonly HashSet<StageEnemy> own = [];

    /// <summary>Seconds to the next enemy.</summary>
    float wait;

    /// <summary>The waves that have begun, and what is still to come of the last.</summary>
    int waves, owed;
    bool started;

    public StageSource(PVEEnemySetting setting, StageEnemies enemies)
    {
        (this.setting, this.enemies) = (setting, enemies);
        if (setting.FarmType == FarmType.EVENT) enemies.Noticed += Call;
    }

    bool IsCalled => setting.FarmType == FarmType.EVENT;

    /// <summary>
    /// Only REPEATE has an end. With a count of 3 this holds as soon as the third wave begins,
    /// while its enemies are still owed, so it is checked together with owed.
    /// </summary>
    bool IsLastWave => setting.FarmWaveType == FarmWaveType.REPEATE && waves >= setting.farmWaveCount;

    /// <summary>Nobody will come any more.</summary>
    /// <param name="lastStep">The last step of the stage.</param>
    public bool IsOver(int step, int lastStep) =>
        IsCalled || owed == 0 && IsLastWave || !Enumerable.Range(step, lastStep + 1 - step).Any(RunsIn);

    public void Update(int step, float seconds)
    {
        // Outside its steps the wait stands still.
        if (!RunsIn(step)) return;
        if (!started) Start();
        wait -= seconds;
        // Shortens only the pause before a wave, the first included. With 8 seconds left and a
        // hurried time of 2 it drops to 2 and then runs down as usual, since the smaller value
        // wins.
        if (owed == 0 && !IsCalled && !IsLastWave && IsHurried(step)) wait = Math.Min(wait, setting.immediatelyWaitTime);
        if (wait > 0) return;
        if (owed == 0)
        {
            if (IsCalled || IsLastWave) return;
            waves++;
            owed = setting.farmWaveEveryCount;
        }
        // What is owed stays owed and the wait stays spent, so the next update tries again without
        // beginning another wave.
        if (IsFull()) return;
        Bring(step);
        wait = owed > 0 ? setting.farmWaveNextEnemyWaitTime : setting.nextFarmWaveWaitTime;
    }

    void Start()
    {
        started = true;
        wait = IsCalled ? setting.eventStartCreateTime : setting.farmWaveStartTime;
        if (IsCalled && setting.eventStartCreateOne) owed = 1;
    }

    void Call(string notice)
    {
        // Notices before the first fitting step are lost; later ones add up.
        if (started && notice == setting.eventTag) owed += setting.eventCreateCount;
    }

    void Bring(int step)
    {
        // Counted before the creation, so an enemy that can't be made loses its turn.
        owed--;
        // The first wave gets 0 and the third 2. Called enemies get 0, as their waves never begin.
        if (enemies.Bring(setting, setting.canLvUp ? Math.Max(0, waves - 1) : 0) is not { } enemy) return;
        own.Add(enemy);
        // Late comers are as strong as those who were there from the beginning.
        for (var begun = 0; begun <= step; begun++) enemy.StepUp(begun);
    }

    bool RunsIn(int step)
    {
        var datas = setting.farmWaveRunStepDatas;
        return setting.farmWaveRunStepType switch
        {
            FarmWaveRunStepType.MORE => step >= Number(0),
            FarmWaveRunStepType.LESS => step <= Number(0),
            FarmWaveRunStepType.BETWEEN => step >= Number(0) && step <= Number(1),
            FarmWaveRunStepType.BETWEENS => StageText.Ranges(datas[0]).Any(range => step >= range.First && step <= range.Last),
            _ => true,
        };

        // Read only in the cases that need it, so the others can do without data.
        int Number(int index) => StageText.Read<int>(datas[index]);
    }

    /// <summary>
    /// A limit of 0 or less means no limit, and the 0 of NOTCHECK never reaches a positive one.
    /// </summary>
    bool IsFull() => setting.createMaxCount > 0 && setting.createMaxCount <= setting.FarmCheckCountType switch
    {
        FarmCheckCountType.NOTCHECK => 0,
        FarmCheckCountType.CHECKWAVE => own.Count(static enemy => !enemy.HasFallen),
        FarmCheckCountType.CHECKZONE => Count(enemies.Living.Where(IsOfZone)),
        _ => Count(enemies.Living),
    };

    /// <summary>The condition holds that brings the next wave forward.</summary>
    bool IsHurried(int step)
    {
        var datas = setting.immediateTypeData;
        return setting.FarmImmediateType switch
        {
            FarmImmediateType.CHECK_SCENE => IsRare(enemies.Living, 0),
            FarmImmediateType.CHECK_WAVE => IsRare(own.Where(static enemy => !enemy.HasFallen), 0),
            FarmImmediateType.CHECK_ZONE => IsRare(enemies.Living.Where(IsOfZone), 0),
            FarmImmediateType.HAS_ONLY => enemies.Living.Any() && enemies.Living.All(enemy => enemy.Name == datas[0] || !enemy.IsEnemy),
            FarmImmediateType.CHECK_WAVE_ZONE => IsRare(own.Where(static enemy => !enemy.HasFallen), 0) && IsRare(enemies.Living, 2),
            FarmImmediateType.GETTO_STEP => StageText.Ranges(datas[0]).Any(range => step >= range.First && step <= range.Last),
            _ => false,
        };

        // The data are pairs of a name and a number. Strictly fewer must live, so a number of 1
        // asks for none.
        bool IsRare(IEnumerable<StageEnemy> among, int index) => among.Count(enemy => enemy.Name == datas[index]) < StageText.Read<int>(datas[index + 1]);
    }

    bool IsOfZone(StageEnemy enemy) => enemy.Zone == setting.farmZone;

    static int Count(IEnumerable<StageEnemy> living) => living.Count(static enemy => enemy.IsEnemy);
}
