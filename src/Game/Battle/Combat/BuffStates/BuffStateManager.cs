namespace Keepfall.Game;

/// <summary>
/// The stacking buff states (bleeding, slowing and the like) of the unit on the same object. Each layer stands for one live buff unit. Every client
/// keeps its own states; only the destruction of buff units is synchronised.
/// </summary>
public sealed partial class BuffStateManager : Component
{
    /// <summary>World units between the titles of one anchor.</summary>
    const float TitleGap = 1.3f;

    /// <summary>Template of the layer-count label; optional.</summary>
    public Template? tipTemplate;

    /// <summary>Anchor for the titles; defaults to the unit's <c>buffPos</c>.</summary>
    public Transform? defaultTrans;

    /// <summary>Per-kind anchors that replace the default.</summary>
    public List<BuffEffectPostion> buffEffectPostions = [];

    /// <summary>A state stays, also without layers, until the carrier is destroyed or starts again.</summary>
    public readonly Dictionary<BuffStateType, BuffState> buffStateDic = [];

    /// <summary>The same states in the order of their first add.</summary>
    readonly List<BuffState> states = [];

    NFUnit nfUnit = null!;
    ApplyUnitType thisUnitType;
    UpdateTask? updateTask;
    bool canAdd;

    /// <summary>Adds a layer. A buff unit that the carrier may not take is destroyed.</summary>
    /// <param name="stateTime">Seconds of fight time.</param>
    /// <param name="effectName">The title over the unit; like the body effect, it counts only for the state's first add.</param>
    public void AddBuff(BuffStateType buffStateType, NFBuff buffUnit, float stateTime, string? effectName, string? bodyEffectName)
    {
        if (!canAdd) return;
        if ((buffStateAttributeDic[buffStateType].CanAddBuffUnitType & thisUnitType) == 0)
        {
            DestroyBuff(buffUnit);
            return;
        }
        if (!buffStateDic.TryGetValue(buffStateType, out var state))
        {
            state = new(buffStateType, nfUnit, AnchorOf(buffStateType), effectName, bodyEffectName);
            state.buffStateAction.MyStart(buffUnit, state);
            buffStateDic[buffStateType] = state;
            states.Add(state);
        }
        buffUnit.OnMyDestroy += Leave;
        buffUnit.Life.OnEnd(() => buffUnit.OnMyDestroy -= Leave);
        state.Add(buffUnit, stateTime);
        (updateTask ??= new(this)).Begin();
        Enabled = true;

        void Leave(NFDestroyEvent? _) => RemoveBuff(buffStateType, buffUnit);
    }

    public void RemoveBuff(BuffStateType buffStateType, NFBuff buffUnit) => buffStateDic.GetValueOrDefault(buffStateType)?.Remove(buffUnit.GetInfo());

    /// <summary>Lays out the titles that share an anchor side by side, each with its count label.</summary>
    public void UpdateEffectAndTitlePos(Canvas? canvas)
    {
        if (canvas is null) return;
        foreach (var state in states)
        {
            if (state.showNumObj is null) continue;
            var slot = 0;
            var count = 0;
            foreach (var other in states)
            {
                if (other == state) slot = count;
                if (other.showNumObj is not null && other.parentTrans == state.parentTrans) count++;
            }
            state.Place((slot - (count - 1) / 2f) * TitleGap, canvas);
        }
    }

    public void PrintCurrentBuffState()
    {
        if (states.Count == 0) Log.Info("null");
        foreach (var state in states) Log.Info($"{state.BuffStateType}:\r\n {string.Concat(state.buffStateElements.Select(layer => $"{layer}\r\n"))}");
    }

    /// <summary>Ends a buff unit on both clients.</summary>
    public static void DestroyBuff(NFUnit buff) => buff.MyDestroySync(NFDestroyEvent.OfItself(buff), false);

    protected override void OnWake()
    {
        nfUnit = Get<NFUnit>() ?? throw new QelException($"{Object.Path}: buff states need a unit on the same object");
        nfUnit.OnMyStart += NFUnit_OnMyStart;
        nfUnit.OnMyDestroy += NFUnit_OnMyDestroy;
        thisUnitType = nfUnit switch
        {
            NFArrow => ApplyUnitType.Arrow,
            NFServant => ApplyUnitType.Servant,
            NFStage => ApplyUnitType.Stage,
            NFRole => ApplyUnitType.Role,
            _ => ApplyUnitType.None,
        };
        // Most units never carry a state and need no frame hook.
        Enabled = false;
    }

    protected override void OnLateFrame() => UpdateEffectAndTitlePos(NFCamera.current?.canvas);

    // The tips lie on the fight's canvas, and a carrier that is only stopped raises no destroy event.
    protected override void OnDisable()
    {
        foreach (var state in states) state.HideTip();
    }

    void NFUnit_OnMyStart(NFUnit unit)
    {
        Close();
        DropStates();
        canAdd = true;
    }

    void NFUnit_OnMyDestroy(NFDestroyEvent? destroy)
    {
        Close();
        for (var i = 0; i < states.Count; i++)
        {
            states[i].buffStateAction.Pause();
            states[i].buffStateAction.MyStop([.. states[i].buffStateElements]);
        }
        DropStates();
    }

    void Close()
    {
        canAdd = false;
        Enabled = false;
        updateTask?.End();
    }

    void DropStates()
    {
        foreach (var state in states) state.Hide();
        states.Clear();
        buffStateDic.Clear();
    }

    Transform AnchorOf(BuffStateType kind) => buffEffectPostions.Find(anchor => anchor.stateType == kind)?.trans ?? defaultTrans ?? nfUnit.buffPos!;

    [Authored]
    public sealed class BuffEffectPostion
    {
        public BuffStateType stateType;
        public Transform? trans;
    }

    /// <summary>Runs on the fight, so that states go on while their carrier's logic is stopped.</summary>
    sealed class UpdateTask(BuffStateManager manager) : LastingRoutine
    {
        bool running;

        public void Begin()
        {
            if (!running) Start(manager.nfUnit.Runner);
            running = true;
        }

        public void End()
        {
            Stop();
            running = false;
        }

        public override bool MoveNext()
        {
            // An error ends the routine; the next add starts it again.
            running = false;
            if (manager.nfUnit.Live() is not { Active: true }) return false;
            for (var i = 0; i < manager.states.Count; i++) manager.states[i].Update(manager.thisUnitType, manager.tipTemplate);
            manager.UpdateEffectAndTitlePos(NFCamera.current?.canvas);
            return running = manager.canAdd;
        }

        public override long SpareTurns(float step) => 0;
    }
}
