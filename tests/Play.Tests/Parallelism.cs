// Each test is a process of some 400 MB, and the other test assemblies need cores too.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.All, MaxThreads = 5)]
