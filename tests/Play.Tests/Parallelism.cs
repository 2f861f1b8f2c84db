using Xunit.v3;

// Each test is a process of up to 400 MB that often waits for its servers, so they may outnumber the cores that the other test assemblies leave.
[assembly: Parallelization(Mode = Xunit.Sdk.ParallelMode.All, MaxThreads = 8)]

// But for the classes that begin, the tests run in the order in which the code names them, so that a long one doesn't run alone at the end.
[assembly: TestCollectionOrderer(typeof(Keepfall.Play.Tests.WaitingFirst))]
[assembly: TestClassOrderer(typeof(UnorderedTestClassOrderer))]
[assembly: TestMethodOrderer(typeof(UnorderedTestMethodOrderer))]
[assembly: TestCaseOrderer(typeof(UnorderedTestCaseOrderer))]
